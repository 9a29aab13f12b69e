using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One side of the search: a trainer's portrait, and below it a card with name, fame and arena.</summary>
public sealed class ContestantFace : UIComponent
{
    private Image _trainer;
    private UIObject _veil;
    private UIObject _silhouette;
    private UIObject _card;
    private RichText _name;
    private RichText _fame;
    private RichText _arena;

    public RichText Name => _name;

    public RichText Fame => _fame;

    public RichText Arena => _arena;

    public Sprite? Trainer { get => _trainer.Sprite; set => _trainer.Sprite = value; }

    public bool HasCard { get => _card.Active; set => _card.Active = value; }

    /// <summary>Dimmed, for somebody who is not known yet.</summary>
    public bool IsVeiled { set => _veil.Active = value; }

    /// <summary>A dark figure with a question mark, for a player who has not chosen a trainer.</summary>
    public bool IsSilhouette { set => _silhouette.Active = value; }

    /// <summary>Fills its parent, which is 560 wide and 604 high.</summary>
    public static UIObject Build(out ContestantFace face)
    {
        face = new ContestantFace();
        var inside = Place.At(78, 6, 404, 404);
        return new("Contestant", Place.Fill)
        {
            Components = [face],
            Children =
            [
                PortraitFace.Build(Place.At(72, 0, 416, 416), out face._trainer),
                face._veil = Widgets.Shape(new() { Radius = 20, Fill = Theme.NightRaised.WithAlpha(0.72f) }, inside).Inactive(),
                face._silhouette = PortraitFace.BuildSilhouette(inside).Inactive(),
                face._card = Widgets.Shape(Boxes.Dark, Place.At(0, 432, 560, 172),
                    Widgets.Value(Place.At(15, 5, 520, 72), out face._name, 60).Named("Name"),
                    new UIObject("Rank", Place.At(15, 87, 520, 56))
                    {
                        Components = [Widgets.CentredRow(22)],
                        Children =
                        [
                            Widgets.Heading(Caption.None, Place.Fill, out face._fame, 44, Theme.Fame, outlined: true),
                            Widgets.Text(Caption.None, Place.Fill, out face._arena, 32, Theme.Soft),
                        ],
                    }).Named("Card"),
            ],
        };
    }
}
