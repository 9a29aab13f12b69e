/*
 * Builds the recolour window from a stage, which shows the preview's texture, and a group of two
 * buttons, one to roll again and one to keep the colours.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterRecolorWindow
{
    /// <summary>It covers the whole screen, the editor too.</summary>
    public static UIObject Build(MonsterViewRenderController preview, out UIMonsterRecolorWindow window)
    {
        // The window animates the monster of this controller and the stage shows its texture, so
        // both have to use the same one.
        window = new() { _monsterViewRenderController = preview };
        // The buttons are grouped so that SetRolling can switch them together. Each activation,
        // after a finished roll, also plays the entry motion.
        window._buttons = new("Buttons", Place.Fill)
        {
            Active = false,
            Components = [new GroupFader(), new ClipPlayer(Motions.Enter) { PlaysOnActivation = true }],
            Children =
            [
                PriceFace.Build(Place.At(540, 920, 456, 104), out window._reRollAgainButton, ButtonStyle.Calm, window.AgainOnClick,
                    "UIMonsterRecolorWindow_again", pays: true).Named("Again"),
                Widgets.Button("UIMonsterRecolorWindow_keep", Place.At(1044, 920, 336, 104), window.CancelOnClick, size: 46).Named("Keep"),
            ],
        };
        return Widgets.Screen(window, [RecolorStageFace.Build(preview.Texture, out window._stage), window._buttons]);
    }
}
