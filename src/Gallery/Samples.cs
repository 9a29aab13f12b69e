/*
 * Supplies pages with monster heads and icons, and loads the texts and looks that these rely on;
 * await Load before building pages.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Sample data for pages.</summary>
internal static class Samples
{
    /// <summary>
    /// Indexed by race minus one: race 1 gives Fire, 4 gives Wind and 12 gives Evil. A race outside
    /// 1 to 12 throws.
    /// </summary>
    private static readonly MonsterDef.Attribute[] Attributes =
    [
        MonsterDef.Attribute.Fire, MonsterDef.Attribute.Fire, MonsterDef.Attribute.Fire,
        MonsterDef.Attribute.Wind, MonsterDef.Attribute.Wind, MonsterDef.Attribute.Wind,
        MonsterDef.Attribute.Water, MonsterDef.Attribute.Water, MonsterDef.Attribute.Water,
        MonsterDef.Attribute.Bug, MonsterDef.Attribute.Fighter, MonsterDef.Attribute.Evil,
    ];

    /// <summary>Texts and the looks of monsters, which a player's game loads as it starts.</summary>
    public static Task Load()
    {
        // Each source turns a callback into a task, so both loads are started before either is
        // waited for.
        var (texts, looks) = (new TaskCompletionSource(), new TaskCompletionSource());
        LocalizationManager.LoadLocalizationAssets(_ => texts.SetResult());
        GameDataManager.Instance.LoadGameAssets(_ => looks.SetResult());
        return Task.WhenAll(texts.Task, looks.Task);
    }

    public static void Show(MonsterHead head, int race, MonsterSkinData? look = null)
    {
        head.Attribute = Attributes[race - 1];
        // The race id is set on a new object, so the caller's look keeps its own.
        GameDataUtils.SetImageWithMonsterHead(head.Image, new MonsterSkinData(look ?? new("", "base")) { monsterRaceId = $"{race}" }).Forget();
    }

    /// <summary>
    /// Pads to three digits: 7 becomes 007.
    /// </summary>
    public static Sprite SkillIcon(int number) => Assets.Get<Sprite>($"Art/skillIcons_2/{number:000}")!;

    public static Sprite StyleIcon(string name) => Assets.Get<Sprite>($"Art/UI/style_icon_{name}Style")!;
}
