using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>A result that the development back end can send. Its transport fills these two in; they never travel.</summary>
public abstract class BackendResponseBase
{
    [JsonIgnore]
    public object? Request;

    /// <summary>Whatever the caller gave with the request.</summary>
    [JsonIgnore]
    public object? CustomData;
}
