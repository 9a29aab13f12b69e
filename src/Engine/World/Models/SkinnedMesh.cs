using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Triangles that bones move. Any number of renderers share one.</summary>
/// <param name="BindPoses">For each bone, from the mesh at rest to that bone.</param>
public sealed record SkinnedMesh(SkinnedVertex[] Vertices, int[] Triangles, Matrix4x4[] BindPoses);
