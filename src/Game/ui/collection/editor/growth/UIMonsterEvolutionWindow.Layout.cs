/*
 * Describes the evolution's animation and builds the object tree that it moves. The clip drives
 * objects by path, such as Screen/Monster/Preview, and calls the window's methods by name. It
 * waits for the answer at 1.2 s, changes the monster at 1.45 s when the flash is full, allows
 * closing at 2.6 s and fades out at 5.4 s. Moving the change outside the flash, or the wait behind
 * it, would show the swap or the old race.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterEvolutionWindow
{
    /// <summary>The monster darkens and throbs to the knocks of "EvolutionOrHatch", and the flash comes with its chord at 1.45 s.</summary>
    private static readonly Clip Evolution = new("Evolution", 5.5)
    {
        Calls =
        [
            (0.05, nameof(OnAnimationRequestsMonsterAnimation), "Recolor"),
            (1.2, nameof(WaitForAnswer)),
            (1.45, nameof(OnAnimationRequestsViewChange)),
            (2.3, nameof(OnAnimationRequestsMonsterSound), MonsterAudio.Cry),
            (2.6, nameof(AllowClosing)),
            (5.4, nameof(FadeOut)),
        ],
        Parts =
        [
            new("Screen/Light") { Alpha = [(0, 0.2), (1.2, 1, Ease.InOutSine)] },
            new("Screen/Monster/Preview")
            {
                Color =
                [
                    (0, Color.White), (0.2, Color.White), (0.9, Theme.NightInk), (1.7, Theme.NightInk), (2.2, Color.White, Ease.InOutSine),
                ],
            },
            new("Screen/Monster")
            {
                Scale =
                [
                    (0, 0.8), (0.36, 0.8), (0.42, 0.88), (0.68, 0.76), (0.76, 0.9), (0.92, 0.72), (1.0, 0.92), (1.09, 0.68), (1.16, 0.94),
                    (1.23, 0.64), (1.28, 0.96), (1.45, 0.5), (1.55, 0.6), (2.0, 1, Ease.OutBack),
                ],
            },
            new("Screen/Flash") { Alpha = [(0, 0), (1.3, 0), (1.45, 1, Ease.InQuad), (1.55, 1), (1.8, 0, Ease.OutQuad)] },
            new("Screen/EvolutionText")
            {
                Alpha = [(0, 0), (2.1, 0), (2.25, 1, Ease.OutQuad)],
                Scale = [(2.1, 0.6), (2.5, 1, Ease.OutBack)],
            },
        ],
    };

    public static UIObject Build(MonsterViewRenderController preview, out UIMonsterEvolutionWindow window)
    {
        // Has to exist before the tree, because building the children fills its fields.
        window = new UIMonsterEvolutionWindow { _monsterViewRenderController = preview };
        // The names Screen, EvolutionText and Flash are part of the clip's paths, so rename them
        // in both places. StartEvolution also relies on the GroupFader here.
        window._screen = new UIObject("Screen", Place.Fill)
        {
            Components = [new HitArea(), new GroupFader()],
            Children =
            [
                Widgets.Ground(),
                RewardEffects.BuildLight(Place.Centre(0, 70, 0, 0)),
                window._burst = RewardEffects.BuildBurst("star", "points").Inactive(),
                StandingMonsterFace.BuildPreview(Place.Centre(0, 70, 660, 660), preview.Texture),
                Widgets.Value(Place.At(100, 880, 1720, 130), out window._evolutionText, 104).With(new GroupFader()).Named("EvolutionText"),
                Widgets.Veil(Theme.Paper, 0).With(new GroupFader { Alpha = 0 }).Named("Flash"),
            ],
        };
        // Carries the timeline, so the clip's paths start below this object. It stays inactive
        // until StartEvolution switches it on.
        var content = new UIObject("Evolution", Place.Fill)
        {
            Components = [window, window._timeline],
            Children = [window._screen],
        }.Inactive();
        window._window.OnClose.Add(() => content.Active = false);
        // The window component sits on this outer object, so switching the content off at closing
        // does not switch off the window itself.
        return new(nameof(UIMonsterEvolutionWindow), Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Popups, Enabled = false }, window._window, new UIPopupStackElement()],
            Children = [content],
        };
    }
}
