using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A chest or an egg with what it waits for. One that is ready glows, and hops every other second.</summary>
public sealed class ChestSlot(UIObject slot, Image picture) : UIComponent
{
    private const int FirstState = 3;

    private static readonly BoxStyle Glowing = Boxes.Dark with
    {
        BorderColor = Theme.Ink, Top = Color.Hex("FFF3B0"), Bottom = Color.Hex("FFC033"),
        Shine = 4, ShineColor = Color.White, Lip = 8, LipColor = Color.Hex("D98A0B"), Drop = 0,
    };

    public Button Button { get; init; }

    public Image Picture => picture;

    /// <summary>An egg stands lower than a chest.</summary>
    public bool IsEgg { get; set; }

    public RichText Rest { get; init; }

    /// <summary>In gems, for opening it at once.</summary>
    public RichText Price { get; init; }

    public ProgressBar Count { get; init; }

    public RichText Timer { get; init; }

    public ChestState State
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override void OnWake()
    {
        picture.Object.Add(new ClipPlayer(Motions.Hop));
        Show();
    }

    private void Show()
    {
        var isOpen = State == ChestState.Open;
        slot.Children[0].Active = isOpen;
        slot.Children[1].Get<Box>()!.Style = isOpen ? Glowing : Boxes.Dark;
        for (var i = 0; i < 5; i++)
            slot.Children[FirstState + i].Active = i == (int)State;

        var ground = slot.Height - (isOpen ? 64 : 80);
        var side = IsEgg ? ground - 4 : ground + 22;
        picture.Object.Put(Place.At((slot.Width - side) / 2, ground - side, side, side));
        if (picture.Object.Get<ClipPlayer>() is not { } player)
            return;
        if (isOpen)
            player.Play();
        else
            player.Stop();
    }
}
