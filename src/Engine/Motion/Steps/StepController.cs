namespace MonsterFive.Engine;

/// <summary>What a <see cref="StepMachine"/> runs.</summary>
/// <param name="BuildStates">Makes fresh states with their transitions, and returns the entry state.</param>
public sealed record StepController(string Name, Func<StepState> BuildStates);
