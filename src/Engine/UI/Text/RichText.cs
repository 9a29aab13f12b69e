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
    private float _smallestSize = 10;
    private bool _isSizedByRoom;
    private bool _wraps;
    private bool _readsTags = true;
    private float _lineHeight = 1.1f;
    private Alignment _alignment = Alignment.MiddleLeft;
    private float _outline;
    private Color _outlineColor = Color.Black;
    private Vector2 _shadow;
    private Color _shadowColor = Color.Black;
    private bool _isRead;
    private bool _isArranged;
    private Vector2 _arrangedSize;

    public string Text
    {
        get => _text;
        set
        {
            if (Change(ref _text, value ?? "", isLayout: true))
                _isRead = false;
        }
    }

    public Font? Font
    {
        get => _font;
        set
        {
            if (Change(ref _font, value, isLayout: true))
                _isRead = false;
        }
    }

    /// <summary>In pixels. With <see cref="IsSizedByRoom"/> the size found, which stays when that is switched off.</summary>
    public float FontSize
    {
        get
        {
            if (_isSizedByRoom)
                Arrange();
            return _fontSize;
        }
        set
        {
            _givenSize = value;
            Change(ref _fontSize, value, isLayout: true);
        }
    }

    /// <summary>Takes the largest size up to the given one at which the text fits.</summary>
    public bool IsSizedByRoom
    {
        get => _isSizedByRoom;
        set
        {
            if (_isSizedByRoom && !value)
                Arrange();
            Change(ref _isSizedByRoom, value, isLayout: true);
        }
    }

    /// <summary>The room makes it no smaller.</summary>
    public float SmallestFontSize { get => _smallestSize; set => Change(ref _smallestSize, value, isLayout: true); }

    /// <summary>Breaks lines that are longer than the object is wide.</summary>
    public bool Wraps { get => _wraps; set => Change(ref _wraps, value, isLayout: true); }

    /// <summary>Off: shows tags as they are written.</summary>
    public bool ReadsTags
    {
        get => _readsTags;
        set
        {
            if (Change(ref _readsTags, value, isLayout: true))
                _isRead = false;
        }
    }

    /// <summary>From line to line, as a share.</summary>
    public float LineHeight { get => _lineHeight; set => Change(ref _lineHeight, value, isLayout: true); }

    public Alignment Alignment { get => _alignment; set => Change(ref _alignment, value); }

    /// <summary>Width of the line around every letter, as a share.</summary>
    public float Outline { get => _outline; set => Change(ref _outline, value); }

    public Color OutlineColor { get => _outlineColor; set => Change(ref _outlineColor, value); }

    /// <summary>Where a solid shadow lies, as shares; none at zero.</summary>
    public Vector2 Shadow { get => _shadow; set => Change(ref _shadow, value); }

    public Color ShadowColor { get => _shadowColor; set => Change(ref _shadowColor, value); }

    public override Texture? MainTexture => _font?.Texture;

    public float PreferredWidth => Measure(float.PositiveInfinity).X;

    /// <summary>For the object's present width.</summary>
    public float PreferredHeight => Measure(_wraps ? Object.Width : float.PositiveInfinity).Y;

    Vector2 ILayoutElement.MinimumSize => new(-1);

    Vector2 ILayoutElement.PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>Makes any text show as it is written: names of players, messages from outside.</summary>
    public static string Literal(string text) => text.Replace("<", "<" + TextParser.Guard);

    /// <summary>The id of the link under a point of the screen.</summary>
    public string? FindLink(Vector2 screenPoint)
    {
        Arrange();
        var point = Object.ToLocalPoint(screenPoint);
        for (var i = 0; i < _flow.Lines.Length; i++)
        {
            var (line, corner) = (_flow.Lines[i], GetLineStart(i));
            if (MathF.Abs(point.Y - GetLineMiddle(i)) > _lineHeight * _fontSize / 2)
                continue;
            foreach (ref readonly var sign in _flow.Signs[line.Start..line.End])
            {
                var left = corner.X + sign.Pen.X * _fontSize;
                if (sign.Link >= 0 && point.X >= left && point.X < left + sign.Advance * _fontSize)
                    return _flow.Links[sign.Link];
            }
        }
        return null;
    }

    /// <summary>Finds the lines and, where the room decides, the font size.</summary>
    private void Arrange()
    {
        if (_font == null || _isArranged && _arrangedSize == Object.Size)
            return;
        Read();
        if (_isSizedByRoom)
            _fontSize = FindSize(Object.Size);
        _flow.Break(_wraps ? Object.Width / _fontSize : float.PositiveInfinity);
        (_isArranged, _arrangedSize) = (true, Object.Size);
    }

    private void Read()
    {
        if (!_isRead)
            _flow.Read(_text, _font!, _readsTags);
        _isRead = true;
    }

    private float FindSize(Vector2 room)
    {
        var (low, high) = (Math.Min(_smallestSize, _givenSize), _givenSize);
        if (Fits(high, room))
            return high;
        const float exact = 0.1f;
        while (high - low > exact)
        {
            var middle = (low + high) / 2;
            (low, high) = Fits(middle, room) ? (middle, high) : (low, middle);
        }
        return low;
    }

    private bool Fits(float size, Vector2 room)
    {
        _flow.Break(_wraps ? room.X / size : float.PositiveInfinity);
        // Between lines there is air, which the first and the last need not have.
        var height = (_flow.Lines.Length - 1) * _lineHeight + 1;
        return !_flow.IsWordCut && _flow.Width * size <= room.X && height * size <= room.Y;
    }

    private Vector2 Measure(float room)
    {
        if (_font == null)
            return Vector2.Zero;
        Read();
        var size = _isSizedByRoom ? _givenSize : _fontSize;
        _flow.Break(room / size);
        _isArranged = false;
        // A hair more, or rounding would break the line that was measured.
        return new(MathF.Ceiling(_flow.Width * size * 8 + 0.5f) / 8, _flow.Lines.Length * _lineHeight * size);
    }

    private bool Change<T>(ref T field, T value, bool isLayout = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        MarkVertices();
        if (isLayout)
        {
            _isArranged = false;
            MarkLayout();
        }
        return true;
    }
}
