/*
 * Builds clip references from fixed names under "SFX/"; FXController loads the clip itself when it
 * plays the sound.
 */
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The sounds for records.</summary>
public static class FXSounds
{
    public static AudioClipReference Cast => Named("cast");

    public static AudioClipReference Heal => Named("heal");

    public static AudioClipReference Buff => Named("buff");

    public static AudioClipReference Debuff => Named("debuff");

    /// <summary>
    /// Buff records from BuffFX.Create carry it as their failed-execution sound, played when the
    /// buff's damage is dodged.
    /// </summary>
    public static AudioClipReference Miss => Named("miss");

    /// <summary>
    /// The attribute's text ends the address, after "SFX/shot_", so renaming an attribute changes
    /// which clip is sought.
    /// </summary>
    public static AudioClipReference Shot(Attribute attribute) => Named($"shot_{attribute}");

    public static AudioClipReference Hit(Attribute attribute) => Named($"hit_{attribute}");

    /// <summary>A file of "Assets/SFX".</summary>
    private static AudioClipReference Named(string name) => new("SFX/" + name);
}
