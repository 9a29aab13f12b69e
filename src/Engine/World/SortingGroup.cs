namespace MonsterFive.Engine;

/// <summary>All that is drawn here and below counts as equally far away, so that only its order decides what covers what.</summary>
public sealed class SortingGroup : Component
{
    /// <summary>Units by which it is sorted nearer than it is.</summary>
    public float Lead { get; set; }
}
