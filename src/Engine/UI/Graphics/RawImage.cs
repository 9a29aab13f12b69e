namespace MonsterFive.Engine;

/// <summary>Shows a texture, or any part of it. One that repeats may be shown several times over.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part that shows, in shares of the texture.</summary>
    public Rect UvRect { get; set => Change(ref field, value); } = Rect.Unit;

    public override Texture? MainTexture => Texture;

    protected override void Fill(Mesh mesh) => mesh.AddQuad(Object.LocalRect, UvRect, Color);
}
