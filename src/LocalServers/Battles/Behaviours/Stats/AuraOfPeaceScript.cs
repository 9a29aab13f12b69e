namespace MonsterFive.LocalServers;

/// <summary>Gives energy at every step.</summary>
internal sealed class AuraOfPeaceScript : BuffScript<AuraOfPeace>
{
    public override void OnStep()
    {
        if (!IsSurplusStep)
            Fighter.AddEnergy(Buff.Def.GetCustomDataFloat("energyPerStep"));
    }
}
