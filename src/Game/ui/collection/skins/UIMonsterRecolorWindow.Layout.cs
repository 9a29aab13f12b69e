using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterRecolorWindow
{
    /// <summary>It covers the whole screen, the editor too.</summary>
    public static UIObject Build(MonsterViewRenderController preview, out UIMonsterRecolorWindow window)
    {
        window = new() { _monsterViewRenderController = preview };
        window._buttons = new("Buttons", Place.Fill)
        {
            Active = false,
            Components = [new GroupFader(), new ClipPlayer(Motions.Enter) { PlaysOnActivation = true }],
            Children =
            [
                Widgets.Heading("UIMonsterRecolorWindow_again", Place.At(180, 920, 396, 96), 40, Color.White, Alignment.MiddleRight,
                    outlined: true),
                PriceFace.Build(Place.At(600, 920, 336, 104), out window._reRollAgainButton, ButtonStyle.Calm, window.AgainOnClick)
                    .Named("Again"),
                Widgets.Button("UIMonsterRecolorWindow_keep", Place.At(984, 920, 336, 104), window.CancelOnClick, size: 46).Named("Keep"),
            ],
        };
        return Widgets.Screen(window, [RecolorStageFace.Build(preview.Texture, out window._stage), window._buttons]);
    }
}
