/*
 * Holds the texts of a ranking row and recolours it when it is the player's own.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A player's row in the ranking; the player's own is golden.</summary>
public sealed partial class RankRowFace : UIComponent
{
    private static readonly BoxStyle Own =
        Boxes.Card with { Top = Color.Hex("FFE7A6"), Bottom = Color.Hex("FFC95A"), LipColor = Color.Hex("F0A93A") };

    private readonly Box _card = new(Boxes.Card);

    private RichText _position;
    private RichText _name;
    private RichText _fame;

    public RichText Position => _position;

    public RichText Name => _name;

    public RichText Fame => _fame;

    public bool IsOwn
    {
        get;
        // Needs a built row, since the position text is null before that. Setting false restores
        // the colours that Build gave, so a row can be used again for another player.
        set
        {
            field = value;
            _card.Style = value ? Own : Boxes.Card;
            _position.Color = value ? Theme.Ink : Theme.Dim;
        }
    }
}
