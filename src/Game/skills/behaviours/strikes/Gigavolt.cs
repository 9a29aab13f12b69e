namespace MonsterFive;

/// <summary>A bolt that the server lets strike an electrified monster a second time.</summary>
public sealed class Gigavolt : SkillControllerBase
{
    public static bool IsElectrified(MonsterController target) => target.BuffDebuffs.Exists(buff => buff.Def.tag == "Electrified");
}
