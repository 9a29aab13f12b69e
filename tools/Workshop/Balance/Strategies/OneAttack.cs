using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Knows two buttons: one attack, and the turbo as soon as it is ready.</summary>
internal sealed class OneAttack(Fighter fighter, int slot) : Strategy(fighter)
{
    protected override bool TryAct() => !IsKeptWaiting && TryUse(IsUsable(MonsterData.TurboSlot) ? MonsterData.TurboSlot : slot);
}
