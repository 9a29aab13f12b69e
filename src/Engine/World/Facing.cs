using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The viewer's axes, for billboards.</summary>
internal readonly record struct Facing(Vector3 Right, Vector3 Up, Vector3 Forward)
{
    public static readonly Facing Canvas = new(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
}
