namespace MonsterFive.Engine;

/// <summary>A row from left to right.</summary>
public class HorizontalLayout() : LineLayout(Axis.Horizontal);
