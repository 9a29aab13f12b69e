namespace MonsterFive;

/// <summary>Heals at every step, and takes its price for all of them as it melts.</summary>
public sealed class BlackCandyPrimary : CandyBuff
{
    public float damagePerStep { get; private set; }

    public float healPerStep { get; private set; }

    public override void OnCreate()
    {
        damagePerStep = Def.GetCustomDataFloat("damagePerStep");
        healPerStep = Def.GetCustomDataFloat("healPerStep");
    }
}
