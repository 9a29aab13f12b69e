namespace MonsterFive.Engine;

/// <summary>An invisible graphic that takes hits all over its rectangle.</summary>
public sealed class HitArea : Graphic
{
    protected override void Fill(Mesh mesh) { }
}
