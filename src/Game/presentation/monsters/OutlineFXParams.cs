/*
 * Holds the settings of one outline, which ApplyTo writes into a material's values; a field
 * changed later has no effect there until ApplyTo runs again.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A wavering outline around a monster. Width and distortion are shares of the drawing's size.</summary>
public class OutlineFXParams
{
    /// <summary>0 is off.</summary>
    public float Outline_Blend = 1;
    public Color Outline_Color = Color.Clear;
    public float Outline_Width = 0.015f;
    public float Outline_uvDistortion = 0.03f;
    public Vector4 Outline_uvNoiseTiling = new(2.21f, 1.97f, 0, 0);
    public float Outline_uvNoiseScale = 50;
    public float Outline_uvTimeScale = 0.4f;

    /// <summary>
    /// The keys do not all follow the field names: blend and colour have no second underscore, and
    /// the time scale lacks the "uv".
    /// </summary>
    public void ApplyTo(MaterialValues values)
    {
        values.Set("_OutlineBlend", Outline_Blend);
        values.Set("_OutlineColor", Outline_Color);
        values.Set("_Outline_Width", Outline_Width);
        values.Set("_Outline_uvDistortion", Outline_uvDistortion);
        values.Set("_Outline_uvNoiseTiling", Outline_uvNoiseTiling);
        values.Set("_Outline_uvNoiseScale", Outline_uvNoiseScale);
        values.Set("_Outline_TimeScale", Outline_uvTimeScale);
    }
}
