namespace MonsterFive.Engine;

/// <summary>A draw call.</summary>
internal struct DrawCommand
{
    public Shader Shader;
    public TexturePage? Page;
    public DrawClip Clip;
    public DepthUse Depth;

    /// <summary>Index of the view in its list.</summary>
    public int View;

    /// <summary>Where the shader's values and textures begin in their lists.</summary>
    public int FirstValue;
    public int FirstTexture;

    /// <summary>The vertex that index 0 refers to: 16-bit indices cannot count them all.</summary>
    public int FirstVertex;
    public int FirstIndex;
    public int IndexCount;
}
