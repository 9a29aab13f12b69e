using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Puts what is made from a monster's drawings under the addresses that skins name.</summary>
public static class MonsterAssets
{
    private const string Drawings = "Art/Monsters/";

    /// <summary>Drawings are this much smaller in the world than 100 pixels to a unit.</summary>
    private const float DrawingScale = 0.5f;

    /// <summary>Room for an outline around the drawing.</summary>
    private const float OutlineMargin = 0.05f;

    /// <summary>Races are numbered without gaps, so the drawings tell how many there are.</summary>
    public static void Register()
    {
        for (var race = 1; Assets.Has<Texture>($"{Drawings}{race}_head"); race++)
        {
            var head = $"{Drawings}{race}_head";
            Assets.Register($"Monsters/{race}_head", () => new MonsterHeadAsset
            {
                baseTexture = Assets.Get<Texture>(head)!,
                colorMaskTexture = GetOptional(head + "_mask"),
                lightingTexture = GetOptional(head + "_light"),
            });
            RegisterView($"{race}_front", MonsterMotion.Front);
            RegisterView($"{race}_back", MonsterMotion.Back);
        }
    }

    private static void RegisterView(string name, AnimatorController motion) =>
        Assets.RegisterTemplate("Monsters/" + name, () => BuildView(name, motion));

    private static SceneObject BuildView(string name, AnimatorController motion)
    {
        var drawing = new Sprite(name, Assets.Get<Texture>(Drawings + name)!, pivot: new(0.5f, 0));
        var material = new Material("Monster");
        material.Set("_MainTex", drawing.Texture);
        material.Set("_colorMaskTexture", GetOptional(Drawings + name + "_mask"));
        material.Set("_lightingTexture", GetOptional(Drawings + name + "_light"));
        return new(name)
        {
            Components = [new Animator(motion), new SortingGroup()],
            Children =
            [
                GroundShadow.Build(drawing.LocalRect.Width * DrawingScale),
                new("Sprite")
                {
                    LocalScale = new(DrawingScale),
                    Components = [new SpriteRenderer { Sprite = drawing, Material = material, Margin = OutlineMargin }, new CameraFacingBillboard()],
                },
            ],
        };
    }

    private static Texture? GetOptional(string address) => Assets.Has<Texture>(address) ? Assets.Get<Texture>(address) : null;
}
