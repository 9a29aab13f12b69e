using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A renderer of a wearable, and the division of the body that it draws.</summary>
public class RendererOcclusionData
{
    public BodyDivisions division;
    public SkinnedMeshRenderer? renderer;
}
