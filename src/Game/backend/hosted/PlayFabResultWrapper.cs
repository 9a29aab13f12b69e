namespace MonsterFive;

/// <summary>The outcome of one call: a result or an error.</summary>
public class PlayFabResultWrapper<T> where T : class
{
    public T? Result;
    public PlayFabError? PlayFabError;
    /// <summary>All tries were used up; there is neither result nor error.</summary>
    public bool Failed;
}
