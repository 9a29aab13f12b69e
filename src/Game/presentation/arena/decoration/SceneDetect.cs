using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A marker to place in a scene.</summary>
public class SceneDetect : Component;
