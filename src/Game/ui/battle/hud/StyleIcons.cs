using MonsterFive.Engine;

namespace MonsterFive;

internal static class StyleIcons
{
    /// <summary>Shows the style that makes a monster's turbo ready; nothing where there is none.</summary>
    public static void ShowStyleOf(this Image image, MonsterData? monster)
    {
        var style = monster == null ? null : UserData.FindTurboStyle(monster);
        image.Enabled = style != null;
        if (style != null)
            image.Sprite = GameDataManager.Instance.GetSpriteForStyle(style.id);
    }
}
