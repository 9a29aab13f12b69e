using System.Diagnostics;
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.Game.Tests;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>
/// The whole game in the real window, with a person at the mouse. It is used like a <see cref="ClientTest"/>: what the driver does
/// with its pointer is done with the display's own, and reaches the game through the window. Keys and wheel are fed in behind that.
/// </summary>
public abstract class PersonTest : ClientTest
{
    /// <summary>Reference pixels by which the window's pointer may be off, since it moves in the window's own.</summary>
    private const float PointerTolerance = 4;

    /// <summary>After a drawn frame, the game runs undrawn for at least this many times as long.</summary>
    private const int PausePerDrawTime = 3;

    /// <summary>Real time. Software drawing is slow, and with every frame drawn a test would take many minutes.</summary>
    private static readonly TimeSpan DrawInterval = TimeSpan.FromSeconds(0.15);

    private readonly RealInput _mouse = new();
    private readonly Stopwatch _sinceDrawn = Stopwatch.StartNew();
    private TimeSpan _drawTime;

    protected PersonTest()
    {
        // The gallery's tests, which share this process, leave it without a back end.
        GameConfig.ONLINE_SERVICE_NAME = GameConfig.PLAYFAB_SERVICE_NAME;
        Window.Open("Person");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Driver.Input.Pointer = Screen.Size / 2;
    }

    public override void Dispose()
    {
        _mouse.SendButton(isDown: false);
        _mouse.Dispose();
        base.Dispose();
        Window.Close();
    }

    protected override void RunFrame()
    {
        Window.Poll();
        MovePointer(Driver.Input.Pointer, Driver.Input.IsPointerDown);
        FeedKeys(Driver.Input, Window.Input);
        UserInput.Device = Window.Input;
        base.RunFrame();
        if (IsDrawingDue())
            Draw();
    }

    private static void FeedKeys(DeviceInput from, DeviceInput to)
    {
        to.Wheel = from.Wheel;
        to.Pressed.Clear();
        to.Pressed.AddRange(from.Pressed);
        to.Typed.Clear();
        to.Typed.AddRange(from.Typed);
        to.Held.Clear();
        to.Held.UnionWith(from.Held);
    }

    private static void PollUntil(Func<bool> hasArrived, Action send)
    {
        for (var waited = Stopwatch.StartNew(); !hasArrived(); Window.Poll())
        {
            Assert.True(waited.Elapsed < BusyMachine.Timeout, "The window does not hear the mouse");
            send();
            Thread.Sleep(1);
        }
    }

    private bool IsDrawingDue() => _sinceDrawn.Elapsed >= DrawInterval && _sinceDrawn.Elapsed >= _drawTime * PausePerDrawTime;

    /// <summary>A frame of no time, without the keys that the last one has had.</summary>
    private void Draw()
    {
        var start = Stopwatch.GetTimestamp();
        FeedKeys(new(), Window.Input);
        Frame.Step(0);
        Window.Present();
        _drawTime = Stopwatch.GetElapsedTime(start);
        _sinceDrawn.Restart();
    }

    private void MovePointer(Vector2 place, bool isDown)
    {
        // Elements that slide in may still lie outside the window.
        place = Vector2.Clamp(place, new(PointerTolerance), Screen.Size - new Vector2(PointerTolerance));
        PollUntil(() => Vector2.Distance(Window.Input.Pointer, place) <= PointerTolerance, () => _mouse.SendMove(place));
        PollUntil(() => Window.Input.IsPointerDown == isDown, () => _mouse.SendButton(isDown));
    }
}
