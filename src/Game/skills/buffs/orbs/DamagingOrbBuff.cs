namespace MonsterFive;

/// <summary>An orb whose damage is fixed when it is made, as it may outlast the monster that made it.</summary>
public abstract class DamagingOrbBuff : BaseOrbBuff
{
    /// <summary>After the buffs of its maker, before those of its victim.</summary>
    public int finalDamage { get; private set; }

    public override void OnCreate()
    {
        var damage = (int)MathF.Round(Def.GetScaledCustomDataFloat("damage", mOwnerMonster.ModifiableAttributes));
        finalDamage = CalculateOrbDamageAfterCasterModifiers(mOwnerMonster, damage);
        base.OnCreate();
    }
}
