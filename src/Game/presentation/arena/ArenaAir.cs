using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The ambient particles of an arena.</summary>
/// <param name="Picture">Among the pictures of effects.</param>
/// <param name="Height">At which they appear.</param>
/// <param name="Velocity">Units a second.</param>
public sealed record ArenaAir(string Picture, Color Color, float Size, float Height, Vector3 Velocity);
