namespace MonsterFive;

/// <summary>A leap out of the way of blows, shots and earthquakes.</summary>
public sealed class Jump() : Leap("Buff_Jump")
{
    /// <summary>The height of the feet above which attacks pass below.</summary>
    private const float DistanceToGroundToDodge = 1.5f;

    /// <summary>Blows and another jump need the ground.</summary>
    public override bool CanUseSkill(int skillIndex, int targetIndex) =>
        mMonster.GetSkill(skillIndex)?.SkillDef is not ({ movementType: MovementType.Melee } or { id: SkillIds.Jump });

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker)
    {
        if (skillDef.id == SkillIds.Earthquake)
            return true;
        if (skillDef.movementType is not (MovementType.Melee or MovementType.Projectile))
            return false;
        if (skillDef.id is SkillIds.Reserved.AntiAirBlow or SkillIds.Reserved.AntiAirShot)
            return false;
        var body = mOwnerMonster.DynamicEntity!;
        return body.Position.Y - body.GetHeight() / 2 > DistanceToGroundToDodge;
    }
}
