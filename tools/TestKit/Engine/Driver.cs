using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// Simulated input for tests: finds elements by name, taps, drags, types and waits. It replaces the window's input.
/// </summary>
/// <param name="runFrame">Runs one frame; left out, frames of 1/60 s on a stepped clock.</param>
public sealed class Driver(Action? runFrame = null) : IDisposable
{
    private const double FrameTime = 1 / 60.0;

    private readonly DeviceInput _former = UserInput.Device;
    private readonly Action _runFrame = runFrame ?? (static () => Frame.Step(FrameTime));

    /// <summary>Seconds after which an element that never stands still is tapped anyway.</summary>
    private const double MaxSettlingTime = 0.5;

    public DeviceInput Input { get; } = new();

    /// <summary>In seconds, for each wait.</summary>
    public double Timeout { get; set; } = 10;

    /// <summary>The visible element with a name or path, or null. A path may leave out any objects between its names.</summary>
    /// <exception cref="InvalidOperationException">The name fits several.</exception>
    public static UIObject? Find(string path) => GetOnly(FindAll(path), path);

    /// <summary>All visible elements with a name or path. What lies inside one of them does not count again.</summary>
    public static List<UIObject> FindAll(string path)
    {
        var names = path.Split('/');
        var found = new List<UIObject>();
        foreach (var layer in Canvases.GetLayers())
        {
            if (!HasCanvasAbove(layer.Object))
                Collect(layer.Object, names, found);
        }
        return found;
    }

    public static Vector2 GetMiddle(UIObject item) => item.ToScreenPoint(item.LocalRect.Centre);

    /// <summary>Whether a tap on its middle would hit it.</summary>
    public static bool IsInReach(UIObject item) => HitTest.Top(GetMiddle(item))?.IsWithin(item) == true;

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

    /// <summary>Waits until the element shows and nothing covers its middle. Covered elements of the same name do not count.</summary>
    /// <exception cref="InvalidOperationException">The name fits several that can be reached.</exception>
    public UIObject WaitFor(string path)
    {
        UIObject? found = null;
        WaitUntil(() => (found = GetOnly(FindAll(path).FindAll(IsInReach), path)) != null, $"\"{path}\"");
        return found!;
    }

    /// <summary>
    /// The pointer follows the element, which may still be moving, as on a popup that opens. Like a person who has looked at it, it does
    /// not tap too soon after that has opened.
    /// </summary>
    public void Tap(string path)
    {
        var item = WaitFor(path);
        Input.Pointer = GetMiddle(item);
        RunFrame();
        for (var end = Clock.GameTime + MaxSettlingTime; HasMoved(item) && Clock.GameTime < end;)
        {
            Input.Pointer = GetMiddle(item);
            RunFrame();
        }
        while (ClickDebounce.IsTooSoon(item, Input.Pointer))
            RunFrame();
        Input.IsPointerDown = true;
        RunFrame();
        Release();
    }

    public void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    /// <summary>Taps there again and again.</summary>
    /// <param name="interval">Seconds from one tap to the next.</param>
    public void TapFor(double seconds, double interval, Vector2 point)
    {
        for (var end = Clock.GameTime + seconds; Clock.GameTime < end;)
        {
            var next = Clock.GameTime + interval;
            Tap(point);
            Wait(next - Clock.GameTime);
        }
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

    private bool HasMoved(UIObject item) => !item.IsDestroyed && Vector2.Distance(GetMiddle(item), Input.Pointer) > 1;

    private static UIObject? GetOnly(List<UIObject> found, string path) => found.Count <= 1
        ? found.FirstOrDefault()
        : throw new InvalidOperationException($"\"{path}\" fits several: {string.Join(", ", found.Select(GetPath))}");

    private static string GetPath(SceneObject item) => item.Parent == null ? item.Name : $"{GetPath(item.Parent)}/{item.Name}";

    private static bool HasCanvasAbove(UIObject item) =>
        item.Parent is UIObject parent && (parent.Canvas != null || HasCanvasAbove(parent));

    private static void Collect(UIObject item, ReadOnlySpan<string> names, List<UIObject> found)
    {
        if (!item.Active || item.Canvas is { Enabled: false })
            return;
        var rest = item.Name == names[0] ? names[1..] : names;
        if (rest.Length == 0)
        {
            found.Add(item);
            return;
        }
        foreach (var child in item.Children.OfType<UIObject>())
            Collect(child, rest, found);
    }
}
