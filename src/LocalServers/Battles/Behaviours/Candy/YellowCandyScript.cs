namespace MonsterFive.LocalServers;

/// <summary>Heals for each skill that the buff has counted.</summary>
internal sealed class YellowCandyScript : CandyScript<YellowCandyPrimary>
{
    protected override void Melt() => Fighter.Heal(Buff.BuffLevel * GetOwnerValue("healPerSkill"), Buff);
}
