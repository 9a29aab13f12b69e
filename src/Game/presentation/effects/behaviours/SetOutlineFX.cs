using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Draws an outline around the caster; <see cref="OutlineFXParams"/> explains the values.</summary>
public class SetOutlineFX : BaseFX
{
    public float Outline_Blend = 1;
    public Color Outline_Color = Color.Clear;
    public float Outline_Width = 0.015f;
    public float Outline_uvDistortion = 0.03f;
    public Vector4 Outline_uvNoiseTiling = new(2.21f, 1.97f, 0, 0);
    public float Outline_uvNoiseScale = 50;
    public float Outline_uvTimeScale = 0.4f;

    protected override void CustomStart() => CasterMonsterView?.SetOutline(new()
    {
        Outline_Blend = Outline_Blend,
        Outline_Color = Outline_Color,
        Outline_Width = Outline_Width,
        Outline_uvDistortion = Outline_uvDistortion,
        Outline_uvNoiseTiling = Outline_uvNoiseTiling,
        Outline_uvNoiseScale = Outline_uvNoiseScale,
        Outline_uvTimeScale = Outline_uvTimeScale,
    });

    protected override void CustomViewReplaced() => CustomStart();

    /// <summary>A monster has one outline, so an effect that still runs gets it back.</summary>
    protected override void CustomStop()
    {
        if (mFxController?.FindRunning<SetOutlineFX>() is { } other)
            other.CustomStart();
        else
            CasterMonsterView?.SetOutline(new() { Outline_Blend = 0 });
    }
}
