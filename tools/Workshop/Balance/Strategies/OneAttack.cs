using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Knows one attack, and mostly the turbo.</summary>
internal sealed class OneAttack(Fighter fighter, int slot) : Strategy(fighter)
{
    /// <summary>The monsters whose turbo is used, as soon as it is ready.</summary>
    public Predicate<MonsterController> UsesTurbo { get; init; } = _ => true;

    protected override bool TryAct() =>
        !IsKeptWaiting && TryUse(IsUsable(MonsterData.TurboSlot) && UsesTurbo(Monster) ? MonsterData.TurboSlot : slot);
}
