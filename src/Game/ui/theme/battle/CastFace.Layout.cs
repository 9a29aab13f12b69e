/*
 * Builds the cast bar and its variant for a change of monsters. Build puts the bar's parts in a
 * body with its own fader, and the message of an interruption beside that body. BuildChange calls
 * Build first and then alters the finished face. The parts for turbo, tap window, flash and
 * interruption start inactive, and are switched on by the face's own members.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class CastFace
{
    private static readonly BoxStyle TapWindow = new()
    {
        Radius = 8, Border = 4, BorderColor = Theme.GoodNews, Fill = Theme.Yes.WithAlpha(0.5f),
    };

    private static readonly BoxStyle TooEarly = new() { Radius = 7, Fill = Theme.NightHighest.WithAlpha(0.6f) };

    /// <param name="tapHint">The key and the icon of the hint below the bar while it shows a tap window.</param>
    public static UIObject Build(Place place, out CastFace face, (string Key, string Icon)? tapHint = null)
    {
        var (width, height) = place.GetFixedSize();
        var iconPlace = Place.At(0, 0, height, height);
        // For a place of 400 by 80 this is 296: the bar runs from 92 to 388 and leaves 12 free at
        // the right.
        var barWidth = width - height - 24;
        face = new CastFace();
        // The order of the children matters: the turbo ring comes before the icon, so that only
        // its rim shows, and the white flash comes last to cover everything in the body.
        var body = new UIObject("Body", Place.Fill)
        {
            Components = [face._fader, face._entrance],
            Children =
            [
                Widgets.Shape(Boxes.Cast, Place.At(height / 2, 3, width - height / 2, height - 6)),
                Widgets.Heading(Caption.None, Place.At(height + 14, 4, width - height - 80, height / 2), out face._name, 30, Color.White),
                face._costPanel = new UIObject("Cost", Place.At(width - 66, 6, 54, 32))
                {
                    Children =
                    [
                        Widgets.Icon("energy", Place.At(0, 0, 32, 32)),
                        Widgets.Heading(Caption.None, Place.At(30, 0, 24, 32), out face._cost, 28, Color.White),
                    ],
                },
                BarFace.Build(Place.At(height + 12, height - 30, barWidth, 22), out face._progress, Theme.Press),
                face._tapMarks = face.BuildTapMarks(Place.At(height + 16, height - 26, barWidth - 8, 14)).Inactive(),
                face._turboRing = Widgets.TurboRing(iconPlace, height, height * 0.24f).Inactive(),
                Widgets.Picture(iconPlace, out face._icon),
                Widgets.Picture(Place.At(-14, -14, 48, 48), out face._style),
                Widgets.Veil(Color.White, 20).With(new GroupFader(), face._flash).Inactive(),
            ],
        };
        // As a child of the tap marks, the hint comes and goes with them. Its offset undoes
        // theirs, so it starts at the left edge of the face, and 10 below its bottom: height - 26
        // + 36.
        if (tapHint is var (key, icon))
            HintFace.Build(key, icon, Place.At(-height - 16, 36, width, 52)).SetParent(face._tapMarks, keepPlace: false);
        // It stays outside the body because IsShown fades the whole body; inside, the message
        // would vanish with the bar.
        face._interruption = face.BuildInterruption().Inactive();
        return new("Cast", place) { Components = [face], Children = [body, face._interruption] };
    }

    /// <summary>The same bar for a change of monsters, which costs nothing.</summary>
    public static UIObject BuildChange(Place place, string captionKey, out CastFace face)
    {
        var item = Build(place, out face);
        face._costPanel.Active = false;
        face._progress.Color = Theme.Gems;
        face._name.Object.Add(new LocalizedRichText { key = captionKey, forceAutoSizeOnEnable = false });
        // Only the image is disabled, not its object, since the swap tile becomes a child of that
        // object and would be hidden with it.
        face._icon.Enabled = false;
        Widgets.Shape(Boxes.Frame with { Fill = Theme.Calm }, Place.Fill, Widgets.Icon("swap", Place.Inset(8, 8, 8, 8)))
            .SetParent(face._icon.Object, keepPlace: false);
        return item.Named("Change");
    }

    /// <summary>
    /// Both start across the full bar, and ShowTapWindow then moves their anchors. The too-early
    /// part keeps its left anchor, so it reaches from the start to the end of the cooldown.
    /// </summary>
    private UIObject BuildTapMarks(Place place) => new("TapMarks", place)
    {
        Children = [_tooEarly = Widgets.Shape(TooEarly, Place.Fill), _tapWindow = Widgets.Shape(TapWindow, Place.Inset(0, -9, 0, -9))],
    };

    /// <summary>
    /// Activation starts the clip, and the timeout equals the clip's length of 1.2, so the object
    /// is not switched off before the fade ends. ShowInterruption therefore deactivates it first,
    /// to start again if a message is still up.
    /// </summary>
    private UIObject BuildInterruption() =>
        Widgets.Shape(
                Boxes.Cast with { Radius = 20, Fill = Theme.Danger },
                Place.Fill,
                Widgets.Value(Place.Inset(20, 0, 20, 0), out _stateText, 46))
            .Named("StateText")
            .With(new GroupFader(), new ClipPlayer(BattleMotions.Interrupted) { PlaysOnActivation = true })
            .With(new SelfDisable { timeOut = BattleMotions.Interrupted.Length });
}
