using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A chest or an egg on the home screen, with what it waits for. One that is ready glows, and hops every other second.</summary>
public sealed partial class ChestSlotFace : UIComponent
{
    private static readonly BoxStyle Glowing = Boxes.Dark with
    {
        BorderColor = Theme.Ink, Top = Color.Hex("FFF3B0"), Bottom = Color.Hex("FFC033"),
        Shine = 4, ShineColor = Color.White, Lip = 8, LipColor = Color.Hex("D98A0B"), Drop = 0,
    };

    private readonly Button _button = new();
    private readonly Box _ground = new(Boxes.Dark);
    private readonly TweenTransformWithCurves _hop = new() { yPos = Motions.Hop, Enabled = false };

    private UIObject _glow;
    private Image _picture;
    private RichText _timeLeft;
    private RichText _price;
    private RichText _timer;
    private BarFace _count;

    /// <summary>What stands below the picture, by <see cref="ChestState"/>.</summary>
    private UIObject[] _feet;

    public Button Button => _button;

    public Image Picture => _picture;

    /// <summary>Shown while it is <see cref="ChestState.Waiting"/>.</summary>
    public RichText TimeLeft => _timeLeft;

    /// <summary>In gems, for opening it at once.</summary>
    public RichText Price => _price;

    public BarFace Count => _count;

    /// <summary>Shown while it is <see cref="ChestState.Timed"/>.</summary>
    public RichText Timer => _timer;

    /// <summary>An egg's picture is smaller than a chest's.</summary>
    public bool IsEgg
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public ChestState State
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    private void Show()
    {
        var isOpen = State == ChestState.Open;
        _glow.Active = isOpen;
        _hop.Enabled = isOpen;
        _ground.Style = isOpen ? Glowing : Boxes.Dark;
        for (var i = 0; i < _feet.Length; i++)
            _feet[i].Active = i == (int)State;

        var foot = Object.Height - (isOpen ? 64 : 80);
        var side = IsEgg ? foot - 4 : foot + 22;
        _picture.Object.Put(Place.Top(0, foot - side, side, side));
    }
}
