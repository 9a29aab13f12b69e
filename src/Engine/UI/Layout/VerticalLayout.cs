namespace MonsterFive.Engine;

/// <summary>A column from top to bottom.</summary>
public class VerticalLayout() : LineLayout(Axis.Vertical);
