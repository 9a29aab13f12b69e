namespace MonsterFive;

/// <summary>The colour that decides what a <see cref="SelfDestruct"/> leaves.</summary>
public sealed class ColorChange() : ToggleBuff("Color");
