using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A text with colours, small pictures and links: &lt;color=red&gt;, &lt;color=#RRGGBB&gt;, &lt;/color&gt;,
/// &lt;sprite="set" index=N&gt;, &lt;link="id"&gt;, &lt;/link&gt;. Lengths named as shares count in font sizes.
/// </summary>
public partial class RichText : Graphic, ILayoutElement
{
    private readonly TextFlow _flow = new();
    private string _text = "";
    private Font? _font;
    private float _givenSize = 28;
    private float _fontSize = 28;
    private bool _autoSize;
    private bool _readsTags = true;
    private bool _isRead;
    private bool _isArranged;
    private Vector2 _arrangedSize;

    public string Text
    {
        get => _text;
        set
        {
            if (ChangeFlow(ref _text, value ?? ""))
                _isRead = false;
        }
    }

    public Font? Font
    {
        get => _font;
        set
        {
            if (ChangeFlow(ref _font, value))
                _isRead = false;
        }
    }

    /// <summary>In pixels. With <see cref="AutoSize"/> the size found, which stays when that is switched off.</summary>
    public float FontSize
    {
        get
        {
            if (_autoSize)
                Arrange();
            return _fontSize;
        }
        set
        {
            _givenSize = value;
            ChangeFlow(ref _fontSize, value);
        }
    }

    /// <summary>Uses the largest font size, up to the given one, at which the text fits. A line that never does is cut short.</summary>
    public bool AutoSize
    {
        get => _autoSize;
        set
        {
            if (_autoSize && !value)
                Arrange();
            ChangeFlow(ref _autoSize, value);
        }
    }

    /// <summary>The lower bound for <see cref="AutoSize"/>.</summary>
    public float MinimumFontSize { get; set => ChangeFlow(ref field, value); } = 10;

    /// <summary>Breaks lines that are longer than the object is wide.</summary>
    public bool Wraps { get; set => ChangeFlow(ref field, value); }

    /// <summary>If false, tags show as they are written.</summary>
    public bool ParsesTags
    {
        get => _readsTags;
        set
        {
            if (ChangeFlow(ref _readsTags, value))
                _isRead = false;
        }
    }

    /// <summary>From line to line, as a share.</summary>
    public float LineHeight { get; set => ChangeFlow(ref field, value); } = 1.1f;

    public Alignment Alignment { get; set => Change(ref field, value); } = Alignment.MiddleLeft;

    /// <summary>
    /// How many characters are drawn. The rest keeps its room, so that nothing jumps while a text appears letter by letter.
    /// </summary>
    public int VisibleLength { get; set => Change(ref field, value); } = int.MaxValue;

    /// <summary>Width of the line around every letter, as a share.</summary>
    public float Outline { get; set => Change(ref field, value); }

    public Color OutlineColor { get; set => Change(ref field, value); } = Color.Black;

    /// <summary>Where a solid shadow lies, as shares; none at zero.</summary>
    public Vector2 Shadow { get; set => Change(ref field, value); }

    public Color ShadowColor { get; set => Change(ref field, value); } = Color.Black;

    public override Texture? MainTexture => _font?.Texture;

    public float PreferredWidth => Measure(float.PositiveInfinity).X;

    /// <summary>For the object's present width.</summary>
    public float PreferredHeight => Measure(Wraps ? Object.Width : float.PositiveInfinity).Y;

    Vector2 ILayoutElement.MinimumSize => new(-1);

    Vector2 ILayoutElement.PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>Escapes tags, for names of players and messages from outside.</summary>
    public static string Literal(string text) => text.Replace("<", "<" + TextParser.Guard);

    /// <summary>The id of the link under a point of the screen.</summary>
    public string? FindLink(Vector2 screenPoint)
    {
        Arrange();
        var point = Object.ToLocalPoint(screenPoint);
        for (var i = 0; i < _flow.Lines.Length; i++)
        {
            var line = _flow.Lines[i];
            var corner = GetLineStart(i);
            if (MathF.Abs(point.Y - GetLineMiddle(i)) > LineHeight * _fontSize / 2)
                continue;
            foreach (ref readonly var character in _flow.Characters[line.Start..line.End])
            {
                var left = corner.X + character.Pen.X * _fontSize;
                if (character.Link >= 0 && point.X >= left && point.X < left + character.Advance * _fontSize)
                    return _flow.Links[character.Link];
            }
        }
        return null;
    }

    /// <summary>Finds the lines and, with <see cref="AutoSize"/>, the font size.</summary>
    private void Arrange()
    {
        var isUpToDate = _isArranged && _arrangedSize == Object.Size;
        if (_font == null || isUpToDate)
            return;
        Read();
        if (_autoSize)
            _fontSize = FindSize(Object.Size);
        _flow.Break(Wraps ? Object.Width / _fontSize : float.PositiveInfinity);
        if (_autoSize && !Wraps)
            Shorten();
        _isArranged = true;
        _arrangedSize = Object.Size;
    }

    /// <summary>A line that is too long even at the smallest size ends with "…".</summary>
    private void Shorten()
    {
        if (Object.Width <= 0 || _flow.Width * _fontSize <= Object.Width)
            return;
        var glyph = _font!['…'];
        _flow.Shorten(Object.Width / _fontSize, new() { Code = '…', Glyph = glyph, Advance = glyph.Advance, Link = -1 });
        _isRead = false;
    }

    private void Read()
    {
        if (!_isRead)
            _flow.Read(_text, _font!, _readsTags);
        _isRead = true;
    }

    private float FindSize(Vector2 available)
    {
        var low = Math.Min(MinimumFontSize, _givenSize);
        var high = _givenSize;
        if (Fits(high, available))
            return high;
        const float exact = 0.1f;
        while (high - low > exact)
        {
            var middle = (low + high) / 2;
            (low, high) = Fits(middle, available) ? (middle, high) : (low, middle);
        }
        return low;
    }

    private bool Fits(float size, Vector2 available)
    {
        _flow.Break(Wraps ? available.X / size : float.PositiveInfinity);
        // Between lines there is air, which the first and the last need not have.
        var height = (_flow.Lines.Length - 1) * LineHeight + 1;
        return !_flow.IsWordCut && _flow.Width * size <= available.X && height * size <= available.Y;
    }

    private Vector2 Measure(float available)
    {
        if (_font == null)
            return Vector2.Zero;
        Read();
        var size = _autoSize ? _givenSize : _fontSize;
        _flow.Break(available / size);
        _isArranged = false;
        // A little more, or rounding would wrap the line that was measured.
        return new(MathF.Ceiling(_flow.Width * size * 8 + 0.5f) / 8, _flow.Lines.Length * LineHeight * size);
    }

    /// <summary>Writes a field that lines and size depend on.</summary>
    private bool ChangeFlow<T>(ref T field, T value)
    {
        if (!Change(ref field, value))
            return false;
        _isArranged = false;
        MarkLayout();
        return true;
    }
}
