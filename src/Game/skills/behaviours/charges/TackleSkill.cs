namespace MonsterFive;

/// <summary>A charge whose curve depends on the monster's race.</summary>
public sealed class TackleSkill : CustomTargetSkill
{
    /// <summary>Those of the row itself when it has no curve for the race and no default.</summary>
    public override MovementParams? GetMovementParams()
    {
        if (FindCurve() is not { } curve)
            return base.GetMovementParams();
        return new()
        {
            curveName = curve.curveName,
            flightTime = curve.flightTime,
            curveMaxHeight = curve.curveMaxHeight,
        };
    }

    protected override CustomTargetMessage CreateMessage() => new TackleSkillNetMessage();

    private CurveParamsPerMonster? FindCurve()
    {
        if (!SkillDef!.custom.TryGetValue("curveParamsPerMonster", out var value))
            return null;
        var curves = SkillDef.ToDictionary<CurveParamsPerMonster>(value);
        return curves.GetValueOrDefault(mMonster.Data.monsterRaceID) ?? curves.GetValueOrDefault("default");
    }

    public sealed class TackleSkillNetMessage : CustomTargetMessage;
}
