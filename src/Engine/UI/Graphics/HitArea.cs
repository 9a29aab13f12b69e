namespace MonsterFive.Engine;

/// <summary>Shows nothing and takes hits all over its rectangle.</summary>
public sealed class HitArea : Graphic
{
    protected override void Fill(Mesh mesh) { }
}
