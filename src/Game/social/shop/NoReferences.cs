using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace MonsterFive;

/// <summary>Refuses "$ref", which the JSON reader follows wherever it follows "$type": with it a node could contain itself.</summary>
internal sealed class NoReferences : IReferenceResolver
{
    public object ResolveReference(object context, string reference) =>
        throw new JsonSerializationException("The shop refers to one of its own nodes.");

    public string GetReference(object context, object value) => throw new NotSupportedException();

    public bool IsReferenced(object context, object value) => false;

    public void AddReference(object context, string reference, object value)
    {
    }
}
