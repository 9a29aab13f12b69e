namespace MonsterFive.Engine;

/// <summary>A component that changes the mesh of the graphic on its object, each time that is rebuilt.</summary>
public interface IMeshEffect
{
    void Rewrite(Mesh mesh);
}
