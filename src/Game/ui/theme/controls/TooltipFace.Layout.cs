/*
 * Builds the tooltip around a point: the returned object is that point, and the bubble and its tip
 * hang on it as children. One direction vector, chosen from the side, decides the bubble's pivot,
 * its offset and the turn of the tip. The label and the bubble are handed to the face, whose Text
 * setter sizes the bubble afterwards.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class TooltipFace
{
    private const float TipSide = 48;

    /// <summary>From the point to the bubble's edge.</summary>
    private const float BubbleDistance = 26;

    /// <summary>The tip's picture begins inside the bubble, where it covers the outline.</summary>
    private const float TipOverlap = 7;

    /// <param name="place">Of the point; it needs no size.</param>
    /// <param name="side">Of the point, on which the bubble lies.</param>
    public static UIObject Build(Place place, out TooltipFace face, UITooltipSystem.PositionMode side)
    {
        var away = side switch
        {
            UITooltipSystem.PositionMode.Top => Vector2.UnitY,
            UITooltipSystem.PositionMode.Bottom => -Vector2.UnitY,
            _ => -Vector2.UnitX,
        };
        // The middle of the bubble's edge that faces the point. For Top, away is (0, 1) and this
        // is (0.5, 0), the lower edge, so the bubble grows away from the point whatever size its
        // text gives it.
        var nearEdge = (Vector2.One - away) / 2;
        var bubblePlace = Place.Centre(0, 0) with { Hold = nearEdge, Pivot = nearEdge, Position = away * BubbleDistance };
        // To the tip's centre: 26 + 7 - 24 = 9, so the 48 wide picture ends at 33, which is 7
        // inside the bubble.
        var tipDistance = BubbleDistance + TipOverlap - TipSide / 2;
        var tip = Widgets.Icon("tip", Place.Centre(TipSide, TipSide) with { Position = away * tipDistance });
        // The picture fits a bubble above the point without a turn; Bottom gives half a turn, and
        // the left side a quarter turn.
        tip.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-away.X, away.Y));

        face = new TooltipFace();
        return new("Tooltip", place)
        {
            Components = [face],
            Children =
            [
                face._bubble = new UIObject("Bubble", bubblePlace)
                {
                    Components = [new Box(Boxes.Dark with { Radius = 22 }) { TakesHits = false }, new UIFitInRect()],
                    Children =
                    [
                        Widgets.Text(
                            Caption.None, Place.Inset(21, 13, 21, 19), out face._label, 26, Color.White, Alignment.Middle, wraps: true),
                    ],
                },
                tip,
            ],
        };
    }
}
