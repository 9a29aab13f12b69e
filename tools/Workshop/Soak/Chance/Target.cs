using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>An element that answers the pointer, and a point at which nothing covers it.</summary>
internal sealed record Target(UIObject Item, Vector2 Point, string Path);
