namespace MonsterFive.LocalServers;

/// <summary>Gives energy at every step. A cast would end it, so a bot waits until it is over or the energy is full.</summary>
internal sealed class AuraOfPeaceScript : BuffScript<AuraOfPeace>
{
    public override bool KeepsBotWaiting => Monster.CurMP < Monster.maxMP;

    public override void OnStep()
    {
        if (!IsSurplusStep)
            Fighter.AddEnergy(Buff.Def.GetCustomDataFloat("energyPerStep"));
    }
}
