using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays the effects of one side's monster.</summary>
public class FXController : Component;
