using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace MonsterFive.Engine;

/// <summary>Gives texts, integers, dates, colours, vectors and curves their converters.</summary>
internal sealed class LenientContractResolver : DefaultContractResolver
{
    private static readonly JsonConverter[] Converters =
    [
        new LenientTextConverter(), new LenientIntegerConverter(), new DateConverter(), new ColorConverter(), new Vector3Converter(),
        new CurveConverter(),
    ];

    /// <summary>Plain reflection: compiling an accessor for every member costs a start far more than it ever saves.</summary>
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

    protected override JsonConverter? ResolveContractConverter(Type objectType) =>
        Array.Find(Converters, converter => converter.CanConvert(objectType)) ?? base.ResolveContractConverter(objectType);
}
