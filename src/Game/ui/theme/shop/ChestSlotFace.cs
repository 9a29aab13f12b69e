using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A chest or an egg on the home screen, with what it waits for. One that is ready hops every other second, and of those in a row the
/// first one glows.
/// </summary>
public sealed partial class ChestSlotFace : UIComponent
{
    private static readonly BoxStyle Glowing = Boxes.Dark with
    {
        BorderColor = Theme.Ink, Top = Color.Hex("FFF3B0"), Bottom = Color.Hex("FFC033"),
        Shine = 4, ShineColor = Color.White, Lip = 8, LipColor = Color.Hex("D98A0B"), Drop = 0,
    };

    private static readonly BoxStyle Outline = Boxes.Slot with { Radius = 24, Fill = Color.Clear };

    private readonly ColorEffect _grey = new() { EffectFactor = 1, EffectColor = new(0.6f, 0.6f, 0.7f), Enabled = false };
    private readonly Button _button = new();
    private readonly Box _ground = new(Boxes.Dark);
    private readonly TweenTransformWithCurves _hop = new() { yPos = Motions.Hop, Enabled = false };

    private UIObject _glow;
    private Image _picture;
    private RichText _timeLeft;
    private RichText _price;
    private RichText _timer;
    private RichText _totalTime;
    private BarFace _count;

    /// <summary>What stands below the picture, by <see cref="ChestState"/>.</summary>
    private UIObject[] _feet;

    public Button Button => _button;

    public Image Picture => _picture;

    /// <summary>Shown while it is <see cref="ChestState.Waiting"/>.</summary>
    public TimeLabel TimeLeft => field ??= new(_timeLeft);

    /// <summary>In gems, for opening it at once.</summary>
    public NumberLabel Price => field ??= new(_price);

    public BarFace Count => _count;

    public UIObject CountIcon { get; private set; }

    /// <summary>Shown while it is <see cref="ChestState.Timed"/>.</summary>
    public TimeLabel Timer => field ??= new(_timer);

    /// <summary>Shown while it is <see cref="ChestState.Unlockable"/>.</summary>
    public TimeLabel TotalTime => field ??= new(_totalTime);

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
            if (field == value)
                return;
            field = value;
            Show();
            ChooseGlowingSlot();
        }
    }

    private void ChooseGlowingSlot()
    {
        var row = Object.Parent?.Children.Select(slot => slot.Get<ChestSlotFace>()).OfType<ChestSlotFace>().ToList() ?? [this];
        var firstReady = row.Find(slot => slot.State == ChestState.Open);
        foreach (var slot in row)
            slot.ShowGround(glows: slot == firstReady);
    }

    private void ShowGround(bool glows)
    {
        var plain = State == ChestState.Empty ? Outline : Boxes.Dark;
        _glow.Active = glows;
        _ground.Style = glows ? Glowing : plain;
    }

    private void Show()
    {
        var isOpen = State == ChestState.Open;
        ShowGround(glows: isOpen);
        _hop.Enabled = isOpen;
        _grey.Enabled = State == ChestState.Unavailable;
        _picture.Object.Active = State != ChestState.Empty;
        for (var i = 0; i < _feet.Length; i++)
            _feet[i].Active = i == (int)State;

        var foot = Object.Height - (isOpen ? 64 : 80);
        var side = IsEgg ? foot - 4 : foot + 22;
        _picture.Object.Put(Place.Top(0, foot - side, side, side));
    }
}
