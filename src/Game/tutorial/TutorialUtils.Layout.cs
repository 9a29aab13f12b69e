/*
 * Builds the object tree that the tutorial shows and, while doing so, fills the fields through
 * which the rest of TutorialUtils shows, hides and moves its parts. TutorialManager calls Build
 * for the menu and for arenas, passes in the menu's screens where there are any, and adds itself
 * to the result. The search screen, grey screen, narrator and hands start inactive until a state
 * or the manager asks for them.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class TutorialUtils
{
    /// <summary>The tutorial's object with all that it shows, hidden.</summary>
    /// <param name="screens">Lie at the bottom.</param>
    public static UIObject Build(NarratorFace.Side narratorSide, params SceneObject[] screens)
    {
        // Has to exist before the tree, whose initializers assign its fields and hand its
        // PutElementsBack to the grey screen. That callback undoes the raised canvases, which
        // DisableHighLight only lowers.
        var utils = new TutorialUtils();
        return new("Tutorial", Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.TutorialShade }, utils],
            Children =
            [
                .. screens,
                utils.TutorialMatchmakingScreen = utils.BuildSearchScreen().Inactive(),
                utils.greyScreen = GreyScreen.Build(vanished: utils.PutElementsBack).Inactive(),
                new UIObject("Hints", Place.Fill)
                {
                    Components = [new Canvas { Order = CanvasOrder.TutorialHints }],
                    Children =
                    [
                        CharacterManager.Build(narratorSide, out utils.characterManager).Inactive(),
                        utils.HandPointer = HandFace.BuildPointing().Inactive(),
                        utils.HandDrag = HandFace.BuildDragging().Inactive(),
                    ],
                },
            ],
        };
    }

    /// <summary><see cref="UIIngameManager"/> finds it by its name.</summary>
    private UIObject BuildSearchScreen() => new("tutorialMatchmakingScreen", Place.Fill)
    {
        Components = [new HitArea(), new GroupFader()],
        Children =
        [
            VersusFace.BuildWaitingGround(),
            TutorialMatchmakingScreenLoadingEffect = new UIObject("Searching", Place.Fill)
            {
                Components = [new GroupFader(), new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true }],
                Children =
                [
                    VersusFace.BuildFoundGround(),
                    VersusFace.BuildStatus("connecting_mm_state", out _),
                    VersusFace.BuildSign(),
                    BuildContestant(1222, "TutorialOpponentName", Widgets.Picture(PortraitFace.TutorialOpponent, Place.Fill)),
                    Widgets.Spinner(Place.At(1358, 810, 144, 144)),
                ],
            },
            BuildContestant(282, "YouPlayerName", PortraitFace.BuildSilhouette(Place.At(0, 0, 404, 404))),
            Widgets.Button("UIClientOffline_battle", Place.Top(0, 830, 580, 204), out TutorialBattleButton, ButtonStyle.Big, "battle", 90)
                .With(new SwitchFader(CanvasOrder.TutorialShade)).Named("TutorialBattleButton").Inactive(),
        ],
    };

    /// <summary>
    /// Only x differs between the two cards: 282 to 698 and 1222 to 1638, which leaves 524 between
    /// them. Downwards, the picture takes 416, a gap 16 and the name plate 96, so 528 of the 540
    /// are used. The mask cuts the picture to its frame.
    /// </summary>
    private static UIObject BuildContestant(float x, Caption name, UIObject picture) => new(name.Text, Place.At(x, 220, 416, 540))
    {
        Children =
        [
            Widgets.Shape(Boxes.Frame, Place.At(0, 0, 416, 416), picture).With(new Mask()),
            Widgets.Shape(Boxes.Dark, Place.At(0, 432, 416, 96),
                Widgets.Heading(name, Place.Inset(16, 0, 16, 4), 56, Color.White, Alignment.Middle, outlined: true)),
        ],
    };
}
