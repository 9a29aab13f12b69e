/*
 * Resolves the colour indices stored with a monster into actual colours, which ApplyTo then hands
 * to a material. TextureBaker builds its cache key from ToString, so a colour missing there would
 * let two colourings share one baked picture.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The seven colours in which a monster is drawn.</summary>
public readonly record struct MonsterColors(
    Color Color1, Color Color1Top, Color Color2, Color Color2Top, Color Color3, Color Color3Top, Color Color4)
{
    /// <summary>
    /// The skin needs at least one colour set, because GetChroma falls back to the first: with two
    /// sets, a chromaIndex of 5 gives set 0.
    /// </summary>
    public static MonsterColors Of(MonsterSkinDef skin, MonsterSkinData chosen)
    {
        var colors = skin.GetChroma(chosen.chromaIndex);
        return new(
            colors.GetColor1(chosen.color1Index), colors.GetColor1_Top(chosen.color1Index),
            colors.GetColor2(chosen.color2Index), colors.GetColor2_Top(chosen.color2Index),
            colors.GetColor3(chosen.color3Index), colors.GetColor3_Top(chosen.color3Index),
            colors.GetColor4(chosen.color4Index));
    }

    public void ApplyTo(MaterialValues material)
    {
        material.Set("_color1", Color1);
        material.Set("_color1_Top", Color1Top);
        material.Set("_color2", Color2);
        material.Set("_color2_Top", Color2Top);
        material.Set("_color3", Color3);
        material.Set("_color3_Top", Color3Top);
        material.Set("_color4", Color4);
    }

    /// <summary>All colours as one text, for keys.</summary>
    public override string ToString() => $"{Color1}{Color1Top}{Color2}{Color2Top}{Color3}{Color3Top}{Color4}";
}
