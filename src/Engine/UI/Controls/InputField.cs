using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A field to type text into. Its label lies in an object of its own, best below a <see cref="Mask"/>, in which it moves so that the caret
/// stays in view.
/// </summary>
public partial class InputField : Control, IPointerClickHandler, IBeginDragHandler, IDragHandler
{
    private const double BlinkTime = 0.5;
    private const double DoubleClickTime = 0.4;

    private static InputField? _focused;

    private readonly TextEdit _edit = new();
    private TextMarks? _marks;
    private string _shown = "";
    private Vector2 _home;
    private double _lastMove;
    private double _lastClick = double.NegativeInfinity;

    /// <summary>With the text, at every change.</summary>
    public GameEvent<string> ValueChanged { get; } = new();

    /// <summary>On Enter, and when something else gets the focus.</summary>
    public GameEvent<string> EndEdit { get; } = new();

    /// <summary>On Enter only, after <see cref="EndEdit"/>.</summary>
    public GameEvent<string> Submitted { get; } = new();

    public RichText Label { get; set; } = null!;

    /// <summary>Shows while there is no text.</summary>
    public UIObject? Placeholder { get; set; }

    /// <summary>Shows dots in place of the letters, and never copies them.</summary>
    public bool IsPassword { get; set; }

    /// <summary>Enter begins a new line.</summary>
    public bool IsMultiline { get; set; }

    public Color SelectionColor { get; set; } = Color.Hex("2A9EF566");

    /// <summary>Null for the text's own.</summary>
    public Color? CaretColor { get; set; }

    public bool IsFocused => _focused == this;

    /// <summary>Characters from the first up to the second; both are the caret if nothing is selected.</summary>
    public (int Start, int End) Selection => (_edit.Start, _edit.End);

    public string Text
    {
        get => _edit.Text;
        set
        {
            if (_edit.Text == (value ?? ""))
                return;
            _edit.Set(value ?? "");
            Update();
        }
    }

    /// <summary>What is typed goes here from now on.</summary>
    public void Focus()
    {
        if (IsFocused || !IsUsable)
            return;
        _focused?.Leave();
        _focused = this;
        _edit.Select(0, Text.Length);
        ShowMarks();
    }

    /// <summary>Selects from one character up to another, where the caret stands.</summary>
    public void Select(int start, int end)
    {
        _edit.Select(start, end);
        ShowMarks();
    }

    /// <summary>Ends the typing and tells so.</summary>
    public void Leave()
    {
        if (!IsFocused)
            return;
        _focused = null;
        ShowMarks();
        EndEdit.Raise(Text);
    }

    public override void OnPointerDown(PointerEvent data)
    {
        base.OnPointerDown(data);
        var wasFocused = IsFocused;
        Focus();
        if (!IsFocused)
            return;
        var place = FindIndex(data.Position);
        // A click selects a whole password, since nobody finds a letter among the dots.
        if (IsPassword)
            _edit.Select(0, Text.Length);
        else if (wasFocused && Clock.RealTime - _lastClick < DoubleClickTime)
            _edit.SelectWord(place);
        else
            _edit.MoveTo(place, selects: Keyboard.IsHeld(Key.LeftShift) && wasFocused);
        _lastClick = Clock.RealTime;
        ShowMarks();
    }

    /// <summary>Handles the click, or a parent would get it.</summary>
    public void OnPointerClick(PointerEvent data) { }

    public void OnBeginDrag(PointerEvent data) { }

    public void OnDrag(PointerEvent data)
    {
        if (!IsFocused || IsPassword)
            return;
        _edit.MoveTo(FindIndex(data.Position), selects: true);
        ShowMarks();
    }

    /// <summary>
    /// The field that is typed in, unless it went away or something else was pressed. One that is covered gets no keys, and keeps the focus.
    /// </summary>
    internal static InputField? UpdateFocus()
    {
        if (_focused is not { } field)
            return null;
        var isPressedElsewhere = Pointer.WasPressed && !Pointer.IsOver(field.Object);
        if (!field.IsUsable || !field.Object.IsShown || isPressedElsewhere)
            field.Leave();
        return _focused != null && Keyboard.Reaches(_focused.Object) ? _focused : null;
    }

    protected override void OnWake()
    {
        _marks = Label.Object.Add(new TextMarks(Label)
        {
            SelectionColor = SelectionColor,
            CaretColor = CaretColor ?? Label.Color,
            TakesHits = false,
        });
        Label.ParsesTags = false;
        Label.Wraps = IsMultiline;
        _home = Label.Object.AnchoredPosition;
        ShowText();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Leave();
    }

    protected override void OnStep()
    {
        if (IsFocused)
            ShowMarks(hasMoved: false);
    }

    private int FindIndex(Vector2 screenPoint)
    {
        var index = Label.FindIndex(Label.Object.ToLocalPoint(screenPoint));
        return IsPassword ? Math.Min(index, Text.Length) : index;
    }

    /// <summary>Shows what has changed, and tells of a new text.</summary>
    private void Update()
    {
        if (_edit.Text == _shown)
        {
            ShowMarks();
            return;
        }
        ShowText();
        ValueChanged.Raise(Text);
    }

    private void ShowText()
    {
        _shown = Text;
        if (_marks == null)
            return;
        Label.Text = IsPassword ? new string('•', Text.Length) : Text;
        if (Placeholder != null)
            Placeholder.Active = Text.Length == 0;
        ShowMarks();
    }

    private void ShowMarks(bool hasMoved = true)
    {
        if (hasMoved)
            _lastMove = Clock.GameTime;
        if (_marks == null)
            return;
        var isLit = IsFocused && (Clock.GameTime - _lastMove) % (2 * BlinkTime) < BlinkTime;
        _marks.Show(IsFocused ? _edit.Start : 0, IsFocused ? _edit.End : 0, isLit ? _edit.Caret : -1);
        if (hasMoved)
            KeepCaretInView();
    }

    /// <summary>Scrolls the label no further than the caret needs, and leaves no empty room behind the text.</summary>
    private void KeepCaretInView()
    {
        if (Label.Object.Parent is not UIObject view)
            return;
        const float margin = 2;
        var item = Label.Object;
        var viewRect = view.InnerRect;
        var half = Label.LineHeight * Label.FontSize / 2;
        var offset = item.AnchoredPosition - _home;
        var start = new Vector2(item.LocalPosition.X, item.LocalPosition.Y) - offset;
        var caret = start + Label.GetCaret(IsFocused ? _edit.Caret : 0);
        var end = start + Label.GetCaret(Text.Length);
        var x = Math.Min(Math.Max(offset.X, viewRect.X + margin - caret.X), viewRect.Max.X - margin - caret.X);
        var y = Math.Max(Math.Min(offset.Y, viewRect.Max.Y - half - caret.Y), viewRect.Y + half - caret.Y);
        offset = IsMultiline
            ? new(0, Math.Clamp(y, 0, Math.Max(0, viewRect.Y + half - end.Y)))
            : new(Math.Clamp(x, Math.Min(0, viewRect.Max.X - margin - end.X), 0), 0);
        item.AnchoredPosition = _home + offset;
    }
}
