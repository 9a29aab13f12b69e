/*
 * Shows three monsters on cards, each rendered by a preview controller of its own into a texture
 * that the card displays. The main camera leaves out the controllers' layer, so the monsters
 * appear only by way of those textures. BuildCard returns its card at once, while the monster is
 * set asynchronously and takes its pose afterwards. The controllers stand before the page among
 * the children because the cards use the variables that they fill.
 */
using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;

namespace MonsterFive.Workshop;

/// <summary>Monsters on a page of the interface, as the menus show them.</summary>
internal static class PreviewPage
{
    /// <summary>
    /// With 60 between them, the three cards start at 60, 680 and 1300.
    /// </summary>
    private const int CardSize = 560;

    [Entry("Monsters", "Preview", Seconds = 0.4f)]
    public static SceneObject Build() => new("Preview")
    {
        Children =
        [
            MonsterViewRenderController.Build(out var left),
            MonsterViewRenderController.Build(out var middle),
            MonsterViewRenderController.Build(out var right),
            new("Main Camera")
            {
                Components = [new Camera { Layers = ~(1 << MonsterViewRenderController.Layer), ClearColor = Theme.Night }],
            },
            new UIObject("Page", Place.Fill)
            {
                Components = [new Canvas()],
                Children =
                [
                    BuildCard(0, left, new("7", "base"), SpriteOrientation.FRONT,
                        view => view.SetOutline(new() { Outline_Color = Theme.Gold })),
                    BuildCard(1, middle, new("3", "frost"), SpriteOrientation.FRONT, view => view.PlayAnimation("Recolor")),
                    BuildCard(2, right, new("10", "base"), SpriteOrientation.BACK, view => view.PlayAnimation("Attack")),
                ],
            },
        ],
    };

    private static UIObject BuildCard(
        int column, MonsterViewRenderController preview, MonsterSkinData skin, SpriteOrientation side, Action<IMonsterView> pose)
    {
        // Started without waiting, since the page has to be returned now; the card already holds
        // the texture and needs no update later.
        Show().Forget();
        return new("Card", Place.At(60 + column * (CardSize + 60), 260, CardSize, CardSize))
        {
            Components = [new Box(new() { Radius = 28, Border = 6, BorderColor = Theme.Ink, Fill = Theme.Paper })],
            Children = [new UIObject("Monster", Place.Fill) { Components = [new RawImage { Texture = preview.Texture }] }],
        };

        async Task Show()
        {
            await preview.SetMonster(skin, side);
            // The pose acts on the view, so it has to wait for SetMonster, and it is skipped if
            // there is no view by then.
            if (preview.MonsterView is { } view)
                pose(view);
        }
    }
}
