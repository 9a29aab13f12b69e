using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Puts what is made from a monster's drawings under the addresses that skins name.</summary>
public static class MonsterAssets
{
    private const string Drawings = "Art/Monsters/";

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
        }
    }

    private static Texture? GetOptional(string address) => Assets.Has<Texture>(address) ? Assets.Get<Texture>(address) : null;
}
