/*
 * Builds the window's object tree and leaves it inactive until a chest is shown. The window object
 * is made first, because the tree is put together while its own fields are being filled: the stage
 * and its pivot, the card with its contents, and the summary, which gets Collect as its callback.
 * The stage holds the light and the chest pivot, so moving the stage moves both, while the card
 * and the summary stand beside it and move independently.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIChestOpenWindow
{
    public static UIObject Build(out UIChestOpenWindow window)
    {
        window = new();
        return new UIObject(nameof(UIChestOpenWindow), Place.Fill)
        {
            Components =
            [
                new Canvas { Order = CanvasOrder.Popups },
                new HitArea(),
                new GroupFader(),
                window,
                new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true },
            ],
            Children =
            [
                window._chestImage = new("Stage", Place.Fill)
                {
                    Children =
                    [
                        Sunburst.Build(RewardEffects.LightReach),
                        RewardEffects.BuildTwinkles(),
                        window._chestPivot = new("Chest", Place.Fill),
                    ],
                },
                window._rewardPanel = window.BuildCard(),
                RewardSummaryFace.Build(out window._summary, window.Collect),
            ],
        }.Inactive();
    }

    /// <summary>
    /// The picture and the monster panel overlap, and ProcessReward turns on one of them for each
    /// reward. The hint is a child of the card, so it moves, scales and fades with it; at 824 it
    /// starts 44 below the card's 780 height.
    /// </summary>
    private UIObject BuildCard() => new("Reward", Place.Centre(740, 780))
    {
        Components = [new SwitchFader(CanvasOrder.Popups)],
        Children =
        [
            Widgets.Shape(Boxes.Panel with { Radius = 40 }, Place.Fill,
                Widgets.Picture(Place.Top(0, 50, 520, 520), out _rewardImage).Named("Picture"),
                _monsterFacePanel = new("Monster", Place.Fill)
                {
                    Children =
                    [
                        HeadFace.BuildFramed(Place.Top(0, 38, 360, 360), out _monsterFace),
                        Widgets.Text(Caption.None, Place.Top(0, 506, 688, 50), out _levelText, 38, Theme.Dim, Alignment.Middle),
                        CandyBarFace.Build(Place.At(180, 596, 500, 88), out _progressBar, 54, iconPlace: Place.At(-132, -14, 116, 116)),
                    ],
                },
                Widgets.Heading(Caption.None, MonsterTextPlace, out _rewardText, 76, align: Alignment.Middle).Named("Text")),
            Widgets.Text("UIChestOpenWindow_next", Place.Top(0, 824, 740, 60), 36, Color.White, Alignment.Middle, outlined: true),
        ],
    };
}
