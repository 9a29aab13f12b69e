namespace MonsterFive;

/// <summary>Slows casts and runs, more so each time it is given again.</summary>
public sealed class Exhausted : BuffControllerBase
{
    private float _penaltyPercent;

    public override float CastSpeedModifier => _penaltyPercent * -0.01f * BuffLevel;

    public override float MoveSpeedModifier => CastSpeedModifier;

    public override void OnCreate()
    {
        BuffLevel = 1;
        _penaltyPercent = Def.GetCustomDataFloat("speedPenaltyPctg");
    }

    public override void OnRefresh() => BuffLevel++;
}
