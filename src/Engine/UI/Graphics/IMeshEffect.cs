namespace MonsterFive.Engine;

/// <summary>A component that rewrites what the graphic on its object has made, each time that is made anew.</summary>
public interface IMeshEffect
{
    void Rewrite(Mesh mesh);
}
