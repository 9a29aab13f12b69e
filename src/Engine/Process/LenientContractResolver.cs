/*
 * Picks the JSON converter for a type by asking three shared converters in turn, and leaves a type
 * that none of them accepts to Newtonsoft's default resolver.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace MonsterFive.Engine;

/// <summary>Gives texts, integers and the base types of <see cref="Json.KnownTypes"/> their converters.</summary>
internal sealed class LenientContractResolver : DefaultContractResolver
{
    private static readonly LenientTextConverter Text = new();
    private static readonly LenientIntegerConverter Integer = new();
    private static readonly KnownTypeConverter KnownType = new();

    protected override JsonConverter? ResolveContractConverter(Type objectType)
    {
        if (Text.CanConvert(objectType))
            return Text;
        if (Integer.CanConvert(objectType))
            return Integer;
        // Asked last, so a type that the text or integer converter accepts never gets here.
        return KnownType.CanConvert(objectType) ? KnownType : base.ResolveContractConverter(objectType);
    }
}
