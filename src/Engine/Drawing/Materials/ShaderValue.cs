using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A value that a shader reads, with what it is where no material sets it.</summary>
internal readonly record struct ShaderValue(string Name, int Length, Vector4 Default);
