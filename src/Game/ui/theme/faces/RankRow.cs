using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A player in the ranking; the one who looks at it is golden.</summary>
public sealed class RankRow : UIComponent
{
    private static readonly BoxStyle Own =
        Boxes.Card with { Top = Color.Hex("FFE7A6"), Bottom = Color.Hex("FFC95A"), LipColor = Color.Hex("F0A93A") };

    public RichText Position { get; init; }

    public RichText Name { get; init; }

    public RichText Fame { get; init; }

    public bool IsOwn
    {
        set
        {
            Object.Get<Box>()!.Style = value ? Own : Boxes.Card;
            Position.Color = value ? Theme.Ink : Theme.Dim;
        }
    }
}
