using System.Collections.Concurrent;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The developer console: the latest log lines and a line to type commands in. F1 opens and closes it.</summary>
public sealed partial class DebugLogCanvas : UIComponent
{
    public const string Address = "Prefabs/DebugLogCanvas";

    private const int MaxLines = 100;
    private const int MaxLineLength = 1200;

    /// <summary>Lines of any thread that have no row yet. Rows are made only while the console is open.</summary>
    private readonly ConcurrentQueue<(LogType Type, string Text)> _newLines = new();
    private UIObject _window = null!;
    private UIObject _rows = null!;
    private InputField _input = null!;

    public CommandLine Commands { get; } = new();

    public bool IsOpen
    {
        get => _window.Active;
        set
        {
            _window.Active = value;
            if (value)
                _input.Focus();
        }
    }

    public static void Register() => Assets.RegisterTemplate(Address, Build);

    /// <summary>Shows the line in the log and runs it.</summary>
    public void Submit(string line)
    {
        OnLineWritten(LogType.Log, "> " + line);
        Commands.Execute(line);
    }

    protected override void OnWake()
    {
        Log.LineWritten += OnLineWritten;
        _input.Submitted.Add(OnSubmitted);
    }

    protected override void OnDestroy() => Log.LineWritten -= OnLineWritten;

    protected override void OnStep()
    {
        if (Keyboard.WasPressed(Key.F1))
            IsOpen = !IsOpen;
        if (IsOpen && !_newLines.IsEmpty)
            ShowNewLines();
    }

    private void OnSubmitted(string line)
    {
        _input.Text = "";
        _input.Focus();
        if (!string.IsNullOrWhiteSpace(line))
            Submit(line);
    }

    private void OnLineWritten(LogType type, string text)
    {
        _newLines.Enqueue((type, text.Length > MaxLineLength ? text[..MaxLineLength] + "..." : text));
        if (_newLines.Count > MaxLines)
            _newLines.TryDequeue(out _);
    }

    private void ShowNewLines()
    {
        for (var count = _newLines.Count; count > 0 && _newLines.TryDequeue(out var line); count--)
            BuildRow(line.Type, line.Text).SetParent(_rows, keepPlace: false);
        while (_rows.Children.Count > MaxLines)
            _rows.Children[0].Destroy();
        Layout.RebuildNow(_rows);
        _rows.GetInParents<ScrollView>()!.VerticalNormalizedPosition = 0;
    }
}
