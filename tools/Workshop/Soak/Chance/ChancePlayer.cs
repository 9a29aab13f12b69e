using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>A player who taps, drags, types and presses the back key at random. It acts only through the screen.</summary>
internal sealed class ChancePlayer(Driver driver, Random random)
{
    /// <summary>Seconds. Some gestures follow each other faster than any motion ends.</summary>
    private static readonly double[] Pauses = [0, 0, 0.1, 0.1, 0.2, 0.3, 0.5];

    private static readonly Key[] EditingKeys = [Key.Enter, Key.Enter, Key.Backspace, Key.Delete, Key.Left, Key.Home, Key.Tab, Key.Escape];

    /// <summary>Names that bots have and that are free, and texts that no field wants.</summary>
    private static readonly string[] Texts =
    [
        "Tolla", "Ivenn", "Marrok", "Sudri", "Pemma", "Wanderer", "Dice42", "Ñandú",
        "a", "   ", "<color=red>x", "{0} {", "'; --", "😀漢字",
        "a name that is far longer than any field can show at once",
    ];

    private static readonly string[] Emails = ["one@example.org", "one@example.org", "two@example.org", "@"];

    private readonly TargetChooser _targets = new(random);

    /// <summary>The element that the last step chose and tapped; null after any other gesture.</summary>
    public UIObject? Tapped { get; private set; }

    /// <summary>Makes one gesture, and a pause after it.</summary>
    /// <param name="wantsHome">The player reaches for the back key, crosses and the home tab more often.</param>
    /// <returns>What was done.</returns>
    public string Step(bool wantsHome)
    {
        Tapped = null;
        var gesture = MakeGesture(wantsHome);
        // Loading and searching take real time, and there is little to do meanwhile.
        driver.Wait(Whereabouts.IsLoadingOrSearching ? 2 : random.Pick(Pauses));
        return gesture;
    }

    private static string Format(Vector2 point) => $"({point.X:0}, {point.Y:0})";

    private static string Describe(Vector2 point) => $"{Format(point)} on {HitTest.Top(point)?.Name ?? "nothing"}";

    private string MakeGesture(bool wantsHome)
    {
        if (Scenes.FindAll<InputField>().Find(field => field.IsFocused) is { } field && !random.OnceIn(4))
            return Type(field);
        if (wantsHome && Whereabouts.IsMenuOpen && random.OnceIn(3))
            return HeadHome();
        return random.Next(100) switch
        {
            < 62 => TapElement(),
            < 66 => TapElementTwice(),
            < 73 => TapAnywhere(),
            < 87 => DragElement(),
            < 90 => Drag(GetAnyPoint(), "anywhere"),
            < 93 => TurnWheel(),
            < 98 => PressBack(),
            _ => Idle(),
        };
    }

    /// <summary>During the tutorial the back key rests, and only the crosses close popups.</summary>
    private string HeadHome()
    {
        var exits = Driver.FindAll("HomeTab").Concat(Driver.FindAll("Close"));
        if (exits.FirstOrDefault(Driver.IsInReach) is not { } exit || random.OnceIn(4))
            return PressBack();
        driver.Tap(Driver.GetMiddle(exit));
        return $"tap {exit.Name}";
    }

    private string TapElement()
    {
        if (_targets.Choose(PointerEventKind.Click) is not { } target)
            return TapAnywhere();
        Tapped = target.Item;
        driver.Tap(target.Point);
        return $"tap {target.Path}";
    }

    private string TapElementTwice()
    {
        var first = TapElement();
        driver.Tap(driver.Input.Pointer);
        return first + " twice";
    }

    private string TapAnywhere()
    {
        var point = GetAnyPoint();
        var gesture = $"tap {Describe(point)}";
        driver.Tap(point);
        return gesture;
    }

    private string DragElement() => _targets.Choose(PointerEventKind.Drag) is { } target ? Drag(target.Point, target.Path) : TapElement();

    /// <summary>Mostly onto another element that can be dragged, since those take drops. The other hand may be busy meanwhile.</summary>
    private string Drag(Vector2 from, string what)
    {
        var to = random.OnceIn(3) ? GetAnyPoint() : _targets.Choose(PointerEventKind.Drag)?.Point ?? GetAnyPoint();
        var gesture = $"drag {what} from {Format(from)} to {Describe(to)}";
        driver.Press(from);
        driver.MoveTo(to, seconds: 0.05);
        if (random.OnceIn(10))
            gesture += ", and before letting go " + PressBack();
        else if (random.OnceIn(10))
            gesture += ", and before letting go " + Idle();
        driver.Release();
        return gesture;
    }

    private string TurnWheel()
    {
        driver.Input.Pointer = GetAnyPoint();
        driver.Input.Wheel = new(0, random.Next(-8, 5));
        var gesture = $"turn the wheel by {driver.Input.Wheel.Y} at {Describe(driver.Input.Pointer)}";
        driver.RunFrame();
        return gesture;
    }

    private string PressBack()
    {
        driver.PressKey(Key.Escape);
        return "press the back key";
    }

    private string Idle()
    {
        var seconds = random.Next(1, 4);
        driver.Wait(seconds);
        return $"wait {seconds} s";
    }

    private string Type(InputField field)
    {
        if (field.Text != "" && !random.OnceIn(3))
        {
            var key = random.Pick(EditingKeys);
            driver.PressKey(key);
            return $"press {key} in {field.Object.Name}";
        }
        var text = field.IsPassword ? "password" : random.Pick(field.Object.Name == "Email" ? Emails : Texts);
        if (!random.OnceIn(5))
            driver.PressKey(Key.A, Key.LeftControl);
        driver.Type(text);
        return $"type \"{text}\" into {field.Object.Name}";
    }

    private Vector2 GetAnyPoint() => Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());
}
