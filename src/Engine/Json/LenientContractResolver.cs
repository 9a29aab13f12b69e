using System.Numerics;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace MonsterFive.Engine;

/// <summary>Gives texts, integers, colours, vectors, curves and the base types of <see cref="Json.KnownTypes"/> their converters.</summary>
internal sealed class LenientContractResolver : DefaultContractResolver
{
    private static readonly LenientTextConverter Text = new();
    private static readonly LenientIntegerConverter Integer = new();
    private static readonly KnownTypeConverter KnownType = new();
    private static readonly ColorConverter Color = new();
    private static readonly Vector3Converter Vector = new();
    private static readonly CurveConverter Curve = new();

    /// <summary>Plain reflection: compiling an accessor for every member costs a start far more than it ever saves.</summary>
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

    protected override JsonConverter? ResolveContractConverter(Type objectType)
    {
        if (Text.CanConvert(objectType))
            return Text;
        if (Integer.CanConvert(objectType))
            return Integer;
        if (objectType == typeof(Color))
            return Color;
        if (objectType == typeof(Vector3))
            return Vector;
        if (objectType == typeof(Curve))
            return Curve;
        return KnownType.CanConvert(objectType) ? KnownType : base.ResolveContractConverter(objectType);
    }
}
