namespace MonsterFive;

/// <summary>Nothing interrupts its monster.</summary>
public sealed class Concentration : BuffControllerBase
{
    public override bool ProtectsFromInterrupt() => true;
}
