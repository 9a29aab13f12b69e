namespace MonsterFive.Game.Tests;

/// <summary>One entry of a file and the place where a person finds it.</summary>
public sealed record ContentRow<T>(string Place, T Value);
