namespace MonsterFive;

/// <summary>A bomb that hurts its own bearer too. No buff of its maker changes its damage, and no flame ocean sets it off.</summary>
public sealed class EvilOrbBuff : BaseOrbBuff
{
    public const float maxDistanceToHurtCaster = 3;

    public int DamageAfterCasterModifiers { get; private set; }

    public override void OnCreate()
    {
        base.OnCreate();
        DamageAfterCasterModifiers = (int)MathF.Round(Def.GetScaledCustomDataFloat("damage", mOwnerMonster.ModifiableAttributes));
    }
}
