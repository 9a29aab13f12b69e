/*
 * Turns a type name in the shop's JSON into a class by comparing it with a fixed list, so the name
 * itself never loads a type.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace MonsterFive;

/// <summary>The wire names of the shop's node classes. No other class can be named by a server.</summary>
internal sealed class ShopTypeBinder : ISerializationBinder
{
    private const string WireNamespace = "ShopLibrary.ShopUIDescriptions.";
    private const string WireAssembly = "Common";

    /// <summary>
    /// Renaming a class here changes the wire name it answers to.
    /// </summary>
    private static readonly Type[] NodeTypes =
    [
        typeof(Element), typeof(Container), typeof(Item), typeof(BigItem),
        typeof(SmallItem), typeof(OfferItem), typeof(Offer), typeof(RegistrationOffer),
    ];

    /// <summary>
    /// Both parts must match exactly, case included: "Common" with
    /// "ShopLibrary.ShopUIDescriptions.Offer" gives Offer.
    /// </summary>
    public Type BindToType(string? assemblyName, string typeName) =>
        Array.Find(NodeTypes, type => assemblyName == WireAssembly && typeName == WireNamespace + type.Name)
        ?? throw new JsonSerializationException("The shop names an unknown kind of node.");

    public void BindToName(Type serializedType, out string assemblyName, out string typeName)
    {
        assemblyName = WireAssembly;
        typeName = WireNamespace + serializedType.Name;
    }
}
