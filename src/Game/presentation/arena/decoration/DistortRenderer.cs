namespace MonsterFive;

/// <summary>
/// Lets all that the camera on its object sees waver like hot air. Without a camera, only what is drawn with its material does.
/// </summary>
public class DistortRenderer : RenderToMaterial
{
    public DistortRenderer() => mat = new("Hidden/Custom/Distort");

    public Distort Settings { get; init; } = new();

    protected override void OnLateStep() => mat.Set("_Blend", Math.Clamp(Settings.blend, 0, 1));
}
