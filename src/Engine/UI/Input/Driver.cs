using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Simulated input for tests: finds elements by name, taps, drags, types and waits. Its input takes the way of the window's.
/// </summary>
/// <param name="runFrame">Runs one frame; left out, frames of 1/60 s on a stepped clock.</param>
public sealed class Driver(Action? runFrame = null) : IDisposable
{
    private const double FrameTime = 1 / 60.0;

    private readonly DeviceInput _former = UserInput.Device;
    private readonly Action _runFrame = runFrame ?? (static () => Frame.Step(FrameTime));

    public DeviceInput Input { get; } = new();

    /// <summary>Seconds for which it waits for what it wants before it gives up.</summary>
    public double Timeout { get; set; } = 10;

    /// <summary>The shown element of a name or path, the topmost if there are several; none if there is none.</summary>
    public static UIObject? Find(string path)
    {
        var names = path.Split('/');
        var layers = Canvases.GetLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (FindShown(layers[i].Object, layers[i], names) is { } found)
                return found;
        }
        return null;
    }

    public void RunFrame()
    {
        UserInput.Device = Input;
        _runFrame();
        Input.Pressed.Clear();
        Input.Typed.Clear();
        Input.Wheel = Vector2.Zero;
    }

    public void Wait(double seconds)
    {
        for (var end = Clock.GameTime + seconds; Clock.GameTime < end - FrameTime / 2;)
            RunFrame();
    }

    /// <summary>Throws if it takes longer than <see cref="Timeout"/>.</summary>
    public void WaitUntil(Func<bool> condition, string what)
    {
        for (var end = Clock.GameTime + Timeout; !condition();)
        {
            if (Clock.GameTime > end)
                throw new TimeoutException($"Waited {Timeout} s for {what}");
            RunFrame();
        }
    }

    /// <summary>Waits until the element shows and nothing covers its middle.</summary>
    public UIObject WaitFor(string path)
    {
        UIObject? found = null;
        WaitUntil(() => (found = Find(path)) != null && IsInReach(found), $"\"{path}\"");
        return found!;
    }

    public void Tap(string path) => Tap(GetMiddle(WaitFor(path)));

    public void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    public void Press(Vector2 point)
    {
        Input.Pointer = point;
        RunFrame();
        Input.IsPointerDown = true;
        RunFrame();
    }

    public void Release()
    {
        Input.IsPointerDown = false;
        RunFrame();
    }

    public void MoveTo(Vector2 point, double seconds = 0.2)
    {
        var start = Input.Pointer;
        var frames = Math.Max(1, (int)Math.Round(seconds / FrameTime));
        for (var i = 1; i <= frames; i++)
        {
            Input.Pointer = Vector2.Lerp(start, point, i / (float)frames);
            RunFrame();
        }
    }

    public void Drag(string from, string to) => Drag(GetMiddle(WaitFor(from)), GetMiddle(WaitFor(to)));

    public void Drag(Vector2 from, Vector2 to, double seconds = 0.2)
    {
        Press(from);
        MoveTo(to, seconds);
        Release();
    }

    /// <summary>Turns the wheel over an element: down below 0.</summary>
    public void Scroll(string path, float notches)
    {
        Input.Pointer = GetMiddle(WaitFor(path));
        Input.Wheel = new(0, notches);
        RunFrame();
    }

    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes())
        {
            Input.Typed.Add(rune.Value);
            RunFrame();
        }
    }

    public void PressKey(Key key, params ReadOnlySpan<Key> held)
    {
        foreach (var other in held)
            Input.Held.Add(other);
        Input.Held.Add(key);
        Input.Pressed.Add(new(key));
        RunFrame();
        Input.Held.Clear();
        RunFrame();
    }

    public void Dispose() => UserInput.Device = _former;

    private static Vector2 GetMiddle(UIObject item) => item.ToScreenPoint(item.LocalRect.Centre);

    private static bool IsInReach(UIObject item) => HitTest.Top(GetMiddle(item))?.IsWithin(item) == true;

    private static UIObject? FindShown(UIObject item, Canvas layer, ReadOnlySpan<string> names)
    {
        if (!item.Active || Canvases.IsElsewhere(item, layer))
            return null;
        var rest = item.Name == names[0] ? names[1..] : names;
        if (rest.Length == 0)
            return item;
        for (var i = item.Children.Count - 1; i >= 0; i--)
        {
            if (item.Children[i] is UIObject child && FindShown(child, layer, rest) is { } found)
                return found;
        }
        return null;
    }
}
