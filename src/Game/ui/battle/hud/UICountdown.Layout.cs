/*
 * Builds the countdown as three full-size badges lying on top of each other, with one clip that
 * pops them in turn. Each badge carries the same name as its clip part, so the two must be renamed
 * together.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UICountdown
{
    private static readonly Clip Count = new("Countdown", 3) { Parts = [Pop("3", 0), Pop("2", 1), Pop("1", 2)] };

    public static UIObject Build(Place place, out UICountdown countdown)
    {
        countdown = new UICountdown { _animator = new(Count) };
        return new("Countdown", place)
        {
            Components = [countdown._animator, countdown],
            Children = [BuildNumber("3", Theme.Calm), BuildNumber("2", Theme.Danger), BuildNumber("1", Theme.Press)],
        };
    }

    private static UIObject BuildNumber(string number, Color color) =>
        Widgets.Shape(Boxes.Badge with { Radius = 130, Border = 10, Fill = color }, Place.Fill,
                Widgets.Heading(Caption.Plain(number), Place.Fill, 170, Color.White, Alignment.Middle, outlined: true))
            .Named(number)
            .With(new GroupFader());

    /// <summary>
    /// The part runs for one second from its start. For "2", which starts at 1, the badge grows
    /// from 0.3 to full size by 1.25, holds until 1.8, then swells to 1.3 while fading out at 2,
    /// just as "1" begins.
    /// </summary>
    private static ClipPart Pop(string number, double start) => new(number)
    {
        Scale = [(start, 0.3), (start + 0.25, 1, Ease.OutBack), (start + 0.8, 1), (start + 1, 1.3, Ease.InQuad)],
        Alpha = [(start, 0), (start + 0.1, 1), (start + 0.8, 1), (start + 1, 0, Ease.InQuad)],
    };
}
