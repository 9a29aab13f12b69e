using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A corner that follows one bone, and a second one by a share. Ink is drawn between pieces.</summary>
public readonly record struct SkinnedVertex(Vector3 Position, Vector3 Normal, Vector2 Uv, int Piece, int First, int Second, float Share);
