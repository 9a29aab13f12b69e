namespace MonsterFive.Engine;

/// <summary>This machine cannot open a window; the message says what it lacks.</summary>
public sealed class WindowException(string problem) : Exception("No window could be opened: " + problem);
