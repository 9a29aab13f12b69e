namespace MonsterFive;

/// <summary>The odd spelling is the name that bots' data uses.</summary>
public sealed class Caster_EnergyLesshan_Pct : AIConditionBase
{
    public override bool Check() => Caster.CurMP / Caster.maxMP < Number;
}
