using System.Numerics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>
/// Moves the real mouse and presses real keys on the X display, as a person at the machine does.
/// </summary>
internal sealed class RealInput : IDisposable
{
    /// <summary>Milliseconds that a hand holds a button or a key.</summary>
    private const int HoldTime = 100;

    private readonly nint _display = XOpenDisplay(null);

    /// <summary>The minimised one.</summary>
    private nuint _window;

    /// <summary>Runs no frame, like <see cref="SendButton"/>.</summary>
    public void SendMove(Vector2 place) => SendMoveToPixel(GetPixel(place));

    public void SendButton(bool isDown)
    {
        XTestFakeButtonEvent(_display, 1, isDown ? 1 : 0, 0);
        XFlush(_display);
    }

    public void MoveTo(Vector2 place)
    {
        SendMove(place);
        RunHoldTime();
    }

    public void Press()
    {
        SendButton(isDown: true);
        RunHoldTime();
    }

    public void Release()
    {
        SendButton(isDown: false);
        RunHoldTime();
    }

    public void Tap(string path)
    {
        MoveTo(Driver.GetMiddle(Find(path)));
        Press();
        Release();
    }

    /// <summary>Press and release between two frames, as on a touchpad.</summary>
    public void TapQuickly(string path)
    {
        MoveTo(Driver.GetMiddle(Find(path)));
        SendButton(isDown: true);
        Release();
    }

    /// <summary>The pointer arrives, presses and releases between two frames, as on a touch screen.</summary>
    public void Touch(string path)
    {
        var place = GetPixel(Driver.GetMiddle(Find(path)));
        SendMoveToPixel(place);
        SendButton(isDown: true);
        Release();
    }

    /// <summary>The game stands still while the element is clicked and the pointer moves on.</summary>
    public void TapInSlowFrame(string path, Vector2 movement)
    {
        var place = Driver.GetMiddle(Find(path));
        MoveTo(place);
        // Asking for the window's place would split the events between two frames.
        var end = GetPixel(place + movement);
        SendButton(isDown: true);
        SendButton(isDown: false);
        SendMoveToPixel(end);
        Thread.Sleep(HoldTime);
        RunHoldTime();
    }

    /// <summary>As another window does that comes to the front.</summary>
    public void TakeFocus()
    {
        XSetInputFocus(_display, window: 0, revertTo: 0, time: 0);
        RunHoldTime();
    }

    public void ReturnFocus()
    {
        Raylib.SetWindowFocused();
        RunHoldTime();
    }

    /// <summary>What a window manager does; a test's display has none.</summary>
    public void Minimise()
    {
        XGetInputFocus(_display, out _window, out _);
        XUnmapWindow(_display, _window);
        SetWindowState(3);
        RunHoldTime();
    }

    public void Restore()
    {
        XMapWindow(_display, _window);
        SetWindowState(1);
        RunHoldTime();
        ReturnFocus();
    }

    /// <summary>Runs the game until the element is there, stands still and may be clicked.</summary>
    public UIObject Find(string path)
    {
        var end = Clock.RealTime + BusyMachine.Timeout.TotalSeconds;
        for (var place = new Vector2(float.NaN); Clock.RealTime < end;)
        {
            RunHoldTime();
            if (Driver.Find(path) is not { } item)
                continue;
            if (place == Driver.GetMiddle(item) && !ClickDebounce.IsTooSoon(item, place))
                return item;
            place = Driver.GetMiddle(item);
        }
        throw new TimeoutException($"Waited {BusyMachine.Timeout.TotalSeconds} s for \"{path}\"");
    }

    public void Watch(Task work)
    {
        while (!work.IsCompleted)
            RunHoldTime();
    }

    /// <summary>One notch.</summary>
    public void TurnWheelDown()
    {
        XTestFakeButtonEvent(_display, 5, 1, 0);
        XTestFakeButtonEvent(_display, 5, 0, 0);
        RunHoldTime();
    }

    public void Type(string keys)
    {
        foreach (var key in keys)
        {
            var code = XKeysymToKeycode(_display, key);
            XTestFakeKeyEvent(_display, code, 1, 0);
            RunHoldTime();
            XTestFakeKeyEvent(_display, code, 0, 0);
            RunHoldTime();
        }
    }

    /// <summary>Control and a key, pressed and released between two frames.</summary>
    public void TypeWithControl(char key)
    {
        const int leftControl = 0xffe3;
        var control = XKeysymToKeycode(_display, leftControl);
        var code = XKeysymToKeycode(_display, key);
        XTestFakeKeyEvent(_display, control, 1, 0);
        XTestFakeKeyEvent(_display, code, 1, 0);
        XTestFakeKeyEvent(_display, code, 0, 0);
        XTestFakeKeyEvent(_display, control, 0, 0);
        RunHoldTime();
    }

    public void Dispose() => XCloseDisplay(_display);

    /// <summary>The picture lies in the window's middle and is as large as the window allows.</summary>
    private static Vector2 GetPixel(Vector2 place)
    {
        var window = Window.PixelSize;
        var scale = Math.Min(window.X / Screen.Width, window.Y / Screen.Height);
        var fromMiddle = (place - Screen.Size / 2) * new Vector2(scale, -scale);
        return Raylib.GetWindowPosition() + window / 2 + fromMiddle;
    }

    /// <param name="state">1 for a window that is shown, 3 for one that is minimised.</param>
    private void SetWindowState(int state)
    {
        var property = XInternAtom(_display, "WM_STATE", onlyIfExists: false);
        XChangeProperty(_display, _window, property, property, bits: 32, mode: 0, [state, 0], count: 2);
    }

    private void SendMoveToPixel(Vector2 pixel)
    {
        XTestFakeMotionEvent(_display, -1, (int)pixel.X, (int)pixel.Y, 0);
        XFlush(_display);
    }

    /// <summary>Runs the game while a person would hold the button.</summary>
    private void RunHoldTime()
    {
        // A busy display may take longer than the hold to pass an event on.
        XSync(_display, discard: false);
        for (var end = Clock.RealTime + HoldTime / 1000.0; Clock.RealTime < end;)
        {
            Window.Poll();
            Frame.Run();
            Window.Present();
        }
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XFlush(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, bool discard);

    [DllImport("libX11.so.6")]
    private static extern int XSetInputFocus(nint display, nuint window, int revertTo, nuint time);

    [DllImport("libX11.so.6")]
    private static extern int XGetInputFocus(nint display, out nuint window, out int revertTo);

    [DllImport("libX11.so.6")]
    private static extern int XMapWindow(nint display, nuint window);

    [DllImport("libX11.so.6")]
    private static extern int XUnmapWindow(nint display, nuint window);

    [DllImport("libX11.so.6")]
    private static extern nint XInternAtom(nint display, string name, bool onlyIfExists);

    [DllImport("libX11.so.6")]
    private static extern int XChangeProperty(
        nint display, nuint window, nint property, nint type, int bits, int mode, nint[] values, int count);

    [DllImport("libX11.so.6")]
    private static extern byte XKeysymToKeycode(nint display, nuint symbol);

    [DllImport("libXtst.so.6")]
    private static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [DllImport("libXtst.so.6")]
    private static extern int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);

    [DllImport("libXtst.so.6")]
    private static extern int XTestFakeKeyEvent(nint display, uint key, int isPress, nuint delay);
}
