using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A chest or an egg with what it waits for. One that is ready glows, and hops every other second.</summary>
public sealed class ChestSlot(UIObject glow, Box ground, Image picture, UIObject[] states) : UIComponent
{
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
        var isOpen = glow.Active = State == ChestState.Open;
        ground.Style = isOpen ? Glowing : Boxes.Dark;
        for (var i = 0; i < states.Length; i++)
            states[i].Active = i == (int)State;

        var size = ground.Object.Size;
        var foot = size.Y - (isOpen ? 64 : 80);
        var side = IsEgg ? foot - 4 : foot + 22;
        picture.Object.Put(Place.At((size.X - side) / 2, foot - side, side, side));
        if (picture.Object.Get<ClipPlayer>() is not { } player)
            return;
        if (isOpen)
            player.Play();
        else
            player.Stop();
    }
}
