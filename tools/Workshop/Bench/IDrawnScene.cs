using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>The same picture drawn by our engine and by bare Raylib.</summary>
internal interface IDrawnScene
{
    string Name { get; }

    void Build(DrawList list, float time);

    void DrawBare(float time);
}
