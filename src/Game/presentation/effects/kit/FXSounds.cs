using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The sounds for records. An attribute without one of its own has the plain one.</summary>
public static class FXSounds
{
    public static AudioClipReference Cast => Named("cast");

    public static AudioClipReference Heal => Named("heal");

    public static AudioClipReference Buff => Named("buff");

    public static AudioClipReference Debuff => Named("debuff");

    public static AudioClipReference Miss => Named("miss");

    public static AudioClipReference Shot(Attribute attribute) => OfAttribute("shot", attribute);

    public static AudioClipReference Hit(Attribute attribute) => OfAttribute("hit", attribute);

    /// <summary>A file of "Assets/SFX".</summary>
    public static AudioClipReference Named(string name) => new("SFX/" + name);

    private static AudioClipReference OfAttribute(string name, Attribute attribute)
    {
        var own = Named($"{name}_{attribute}");
        return Assets.Has<AudioClip>(own.Address) ? own : Named(name);
    }
}
