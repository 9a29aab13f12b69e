/*
 * Opens the monster editor on a chosen monster and tab, once for each state worth seeing. The
 * entries go through Show, which takes a race id, a tab and two optional steps: change edits the
 * player or the game data, and then acts on the editor once it is open. Show builds the home menu
 * on its team tab and does its work in the open callback. OfferSkill and Grant are follow-up steps
 * that several entries share.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.UIMonsterEditorPopup;

namespace MonsterFive.Workshop;

/// <summary>The monster editor with its tabs and windows.</summary>
internal static class EditorPages
{
    private const string Group = "Editor";

    private static GameDataManager Data => GameDataManager.Instance;

    [Entry(Group, "Info")]
    public static SceneObject Info() => Show("2", InfoTab);

    /// <summary>
    /// Gold is set to 120 through change, so the editor reads the lowered balance when it is
    /// initialized in the open callback.
    /// </summary>
    [Entry(Group, "Info without evolution and gold")]
    public static SceneObject Poor() => Show("11", InfoTab, change: player => player.Gold = 120);

    [Entry(Group, "Info of a long line")]
    public static SceneObject LongLine() => Show("2", InfoTab, change: _ =>
    {
        // Race 2 must already have an evolution row, because its family is copied to the added
        // ones. They lead from 3 to 4 at level 13 and from 4 to 5 at level 14, as evoLevel is 9
        // plus the target's number.
        var first = Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == "2")!;
        foreach (var (from, to) in new[] { ("3", "4"), ("4", "5") })
            Data.MonsterEvolutionDefs.Add(new()
            {
                monsterEvoFamily = first.monsterEvoFamily,
                monsterRaceID = from,
                evoMonsterRaceID = to,
                evoLevel = 9 + int.Parse(to),
            });
    });

    [Entry(Group, "Skills")]
    public static SceneObject Skills() => Show("11", SkillsTab);

    [Entry(Group, "Skills of a beginner")]
    public static SceneObject FirstSkills() => Show("1", SkillsTab);

    [Entry(Group, "Skills at the last level")]
    public static SceneObject LastSkills() => Show("9", SkillsTab);

    [Entry(Group, "Skill explained")]
    public static SceneObject SkillInfo() =>
        Show("2", SkillsTab, (_, monster) => SampleMenu.Find<UISkillInfoPopup>().Initialize(monster.skillID4, monster));

    [Entry(Group, "Skill for sale")]
    public static SceneObject SkillOffer() => Show("2", SkillsTab, OfferSkill);

    [Entry(Group, "Skill too expensive")]
    public static SceneObject ExpensiveSkill() => Show("10", SkillsTab, OfferSkill, player => player.Gold = 20);

    [Entry(Group, "Attributes")]
    public static SceneObject Attributes() => Show("2", AttributesTab, (_, _) =>
        SampleMenu.Find<UIMonsterAttributesTab>().OnAttributeLevelDown(MonsterDef.Attribute.Fire));

    [Entry(Group, "Style")]
    public static SceneObject Style() => Show("6", StyleTab);

    [Entry(Group, "Style locked")]
    public static SceneObject LockedStyle() => Show("7", StyleTab);

    [Entry(Group, "Three styles")]
    public static SceneObject ThreeStyles() => Show("6", StyleTab, change: _ =>
        Data.StyleLearningDefs.Add(new() { MonsterRaceID = "6", StyleId = 3, MinLevel = 9 }));

    /// <summary>
    /// The monster is put at level 6 first; the button's request is then answered with success.
    /// </summary>
    [Entry(Group, "Level up", Seconds = 5.2f)]
    public static SceneObject LevelUp() => Show("11", InfoTab, (editor, _) => Grant(editor.LevelUpButtonOnClick),
        player => Find(player, "11").level = 6);

    [Entry(Group, "Evolution", Seconds = 3)]
    public static SceneObject Evolution() => Show("7", InfoTab, (editor, _) => Grant(editor.EvolveButtonOnClick));

    /// <summary>
    /// The player's pool must hold the race: Find yields null otherwise, and the caller fails on
    /// first use.
    /// </summary>
    private static MonsterData Find(UserData player, string race) => player.MonsterPool.Find(monster => monster.monsterRaceID == race)!;

    private static SceneObject Show(
        string race, int tab, Action<UIMonsterEditorPopup, MonsterData>? then = null, Action<UserData>? change = null) =>
        SampleMenu.Build(UIClientOffline.TeamTab, change: change, open: _ =>
        {
            var editor = SampleMenu.Find<UIMonsterEditorPopup>();
            var monster = Find(GameManager.Instance.UserData, race);
            // The order matters: the popup gets its monster before it opens, the tab is changed on
            // the open popup, and the follow-up step comes last so that it finds the wanted tab
            // showing.
            editor.Initialize(monster, playMonsterSpawnSound: true, updateMonsterView: true);
            editor.Open();
            editor.m_TabbedMenu.ChangeToTab(tab);
            then?.Invoke(editor, monster);
        });

    private static void OfferSkill(UIMonsterEditorPopup editor, MonsterData monster)
    {
        // Takes the first skill of this race that costs something and whose minimum level the
        // monster has reached. First throws if there is none, so the chosen race needs such a row.
        var offer = Data.MonsterSkillDefs.First(
            row => row.MonsterRaceID == monster.monsterRaceID && row.Price > 0 && row.MinLevel <= monster.level);
        SampleMenu.Find<UISkillInfoPopup>().Initialize(offer.SkillId, monster);
    }

    private static void Grant(Action click) => HeldRequest.Answer(click, new { success = true });
}
