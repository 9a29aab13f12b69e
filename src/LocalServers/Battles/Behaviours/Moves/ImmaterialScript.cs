namespace MonsterFive.LocalServers;

/// <summary>The buff protects only a monster that does nothing, so a bot saves up under it until its energy is full.</summary>
internal sealed class ImmaterialScript : BuffScript<Buffs.Immaterial>
{
    public override bool KeepsBotWaiting => Monster.CurMP < Monster.maxMP;
}
