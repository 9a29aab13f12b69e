namespace MonsterFive;

/// <summary>Answer to the choice of the first monster.</summary>
public class GrantStarterResult
{
    public bool success;
    public string message;
    public ItemInstanceData? monsterData;
}
