using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Pictures of what the tables name. What has none gets a stand-in.</summary>
public partial class GameDataManager
{
    /// <summary>The picture and model of a chest without its own.</summary>
    internal const string MissingChest = "chest_1";

    private const string MissingIcon = "Art/UI/Lock-512";
    private const string MissingSprite = "Art/circle";
    private const string MissingEgg = "Egg_01";
    private const int TrainerCount = 4;

    /// <summary>
    /// The attribute's number is the index into AttributeIcons, so the order of the icons must
    /// follow the enum's values.
    /// </summary>
    public Sprite? GetIconForAttribute(MonsterDef.Attribute attribute)
    {
        if (attribute >= 0 && (int)attribute < AttributeIcons.Length)
            return AttributeIcons[(int)attribute];
        Log.Warning("Not icon found for attribute " + attribute);
        return Assets.Get<Sprite>(MissingIcon);
    }

    public Sprite? GetSkillIconFromIndex(int index) =>
        index >= 0 && index < SkillIcons.Length ? SkillIcons[index] : Assets.Get<Sprite>(MissingIcon);

    public Sprite? GetIconForSkill(int skillId) => GetSkillIconFromIndex(SkillDefs.TryGetValue(skillId, out var skill) ? skill.icon : -1);

    public Sprite? GetIconForBuff(int buffId) => GetSkillIconFromIndex(BuffDefs.TryGetValue(buffId, out var buff) ? buff.icon : -1);

    /// <summary>The picture of a catalogue item like "Bundle_14".</summary>
    public static Sprite? GetIconForBundle(string bundleId) => Assets.Get<Sprite>("Art/Bundles/" + bundleId);

    public Sprite? GetSpriteForStyle(int styleId) =>
        (BattleStyleDefs.Find(style => style.id == styleId) is { } style ? Assets.Get<Sprite>("Art/UI/style_icon_" + style.name) : null)
        ?? Assets.Get<Sprite>(MissingSprite);

    public int GetTrainersCount() => TrainerCount;

    /// <summary>
    /// An unknown trainer gets the picture of trainer 0, and the plain sprite only if that is
    /// missing too.
    /// </summary>
    public Sprite? GetSpriteForTrainer(int trainerId) =>
        GetTrainer(trainerId) ?? GetTrainer(0) ?? Assets.Get<Sprite>(MissingSprite);

    public Sprite? GetSpriteForChest(string spriteName) => ChestSprites.Find(sprite => sprite.Name == spriteName);

    public Sprite? GetSpriteForEgg(string spriteName) => EggSprites.Find(sprite => sprite.Name == spriteName);

    internal Sprite? GetPicture(ChestDef chest) => GetSpriteForChest(chest.sprite) ?? GetSpriteForChest(MissingChest);

    internal Sprite? GetPicture(EggDef egg) => GetSpriteForEgg(egg.Sprite) ?? GetSpriteForEgg(MissingEgg);

    /// <summary>Each picture at the index that its file's name gives; the stand-in fills the gaps.</summary>
    private static Sprite[] LoadNumberedIcons(string folder)
    {
        var icons = new List<Sprite>();
        foreach (var icon in Assets.GetAll<Sprite>(folder))
        {
            if (!int.TryParse(icon.Name, out var number))
                continue;
            while (icons.Count <= number)
                icons.Add(Assets.Get<Sprite>(MissingIcon)!);
            icons[number] = icon;
        }
        return [.. icons];
    }

    /// <summary>
    /// Null for a missing picture is what lets GetSpriteForTrainer go on to its next choice.
    /// </summary>
    private static Sprite? GetTrainer(int id) =>
        Assets.Has<Sprite>("Art/Trainers/trainer_" + id) ? Assets.Get<Sprite>("Art/Trainers/trainer_" + id) : null;
}
