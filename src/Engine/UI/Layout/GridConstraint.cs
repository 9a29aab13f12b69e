namespace MonsterFive.Engine;

public enum GridConstraint
{
    /// <summary>As many columns as the width has room for.</summary>
    Flexible = 0,
    FixedColumnCount = 1,
    FixedRowCount = 2,
}
