namespace MonsterFive;

/// <summary>Lets the player try the skill that the level-up has brought.</summary>
public sealed class Tutorial4_UseSecondSkill() : TutorialSkillLesson(slot: 1)
{
    private const string FirstSkillName = "Claws";

    protected override string Explanation => "Tutorial4_UseSecondSkill";

    protected override Action ClickHandler => OnSecondSkillClicked;

    public void OnSecondSkillClicked() => UseSkill();

    protected override void OnAllMonstersReady()
    {
        base.OnAllMonstersReady();
        if (mPlayer?.Monster is { } monster)
            PutKnownSkillFirst(monster);
    }

    /// <summary>On the client alone. The local servers send the skills in this order already.</summary>
    private static void PutKnownSkillFirst(MonsterController monster)
    {
        var known = GameDataManager.Instance.FindSkillByName(FirstSkillName);
        var first = monster.GetSkill(0)?.SkillDef;
        if (known == null || first?.id == known.id)
            return;
        monster.GetSkill(1)?.Initialize(monster, 1, first, isAux: false);
        monster.GetSkill(0)?.Initialize(monster, 0, known, isAux: false);
    }
}
