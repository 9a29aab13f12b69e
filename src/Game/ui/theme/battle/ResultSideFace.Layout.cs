/*
 * Builds one side of the result screen: portrait, name and the counter that the caller supplies.
 * Honours and silhouette start inactive, so a new side shows neither until IsWinner or
 * IsSilhouette is set.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ResultSideFace
{
    /// <summary>Below the name.</summary>
    public static readonly Place CounterPlace = Place.At(80, 558, 320, 60);

    /// <summary>
    /// The crown waits for half a second, then falls from 160 above within 0.6 seconds; it is fully
    /// visible after the first 0.1 of that.
    /// </summary>
    private static readonly Clip CrownFall = new("CrownFall", 1.1)
    {
        Parts = [new() { Position = [(0.5, 0, 160), (1.1, 0, 0, Ease.OutBounce)], Alpha = [(0.5, 0), (0.6, 1)] }],
    };

    /// <param name="counter">The team's monsters, at <see cref="CounterPlace"/>.</param>
    public static UIObject Build(Place place, out ResultSideFace face, UIObject counter)
    {
        face = new ResultSideFace();
        var crown = new UIObject("Crown", Place.At(100, -140, 140, 140))
        {
            Components = [new GroupFader(), new ClipPlayer(CrownFall) { PlaysOnActivation = true }],
            Children = [Widgets.Icon("crown", Place.Fill)],
        };
        // The pivot on the lower edge keeps a loser's portrait on the same base line: scaled by
        // 0.82, its height of 340 shrinks to about 279 from the top.
        face._portrait = new UIObject("Trainer", Place.At(70, 134, 340, 340) with { Pivot = new(0.5f, 0) })
        {
            Children =
            [
                face._honours = new UIObject("Honours", Place.Fill) { Children = [Widgets.Ring(7, 22, Theme.Gold), crown] }.Inactive(),
                PortraitFace.Build(Place.Fill, out face._trainer),
                face._silhouette = PortraitFace.BuildSilhouette(Place.At(6, 6, 328, 328)).Inactive(),
            ],
        };
        return new("Side", place)
        {
            Components = [face],
            Children = [face._portrait, Widgets.Value(Place.At(0, 486, 480, 64), out face._name, 54), counter],
        };
    }
}
