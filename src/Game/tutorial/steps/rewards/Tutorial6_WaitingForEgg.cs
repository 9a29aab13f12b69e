namespace MonsterFive;

/// <summary>The first egg, which the narrator points at.</summary>
public sealed class Tutorial6_WaitingForEgg : Tutorial_WaitingForEgg
{
    protected override string Introduction => "Tutorial6_OpenEgg";
}
