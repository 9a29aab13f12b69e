using MonsterFive.Engine;

namespace MonsterFive;

internal static class StyleIcons
{
    /// <summary>Shows a monster's battle style; nothing without a monster, or for a style that the tables do not know.</summary>
    public static void ShowStyleOf(this Image image, MonsterData? monster)
    {
        var data = GameDataManager.Instance;
        image.Enabled = data.BattleStyleDefs.Exists(style => style.id == monster?.styleID);
        if (image.Enabled)
            image.Sprite = data.GetSpriteForStyle(monster!.styleID);
    }
}
