namespace MonsterFive;

/// <summary>The first chest, which the narrator points at.</summary>
public sealed class Tutorial2_WaitingForChest : Tutorial_WaitingForChest
{
    protected override string Introduction => "Tutorial3_OpenChest";
}
