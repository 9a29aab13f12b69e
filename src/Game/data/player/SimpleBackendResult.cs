namespace MonsterFive;

/// <summary>Answer of the scripts that only succeed or fail.</summary>
public class SimpleBackendResult
{
    public bool success;
    public string message;
}
