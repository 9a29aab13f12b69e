using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A staggered entrance: the rows or cards below its object appear one after the other, whenever it becomes visible.</summary>
public sealed class EnterInTurn : UIComponent
{
    private const float Interval = 0.04f;

    /// <summary>The end of a long list does not wait for all rows before it.</summary>
    private const float MaxDelay = 0.6f;

    private bool _isShown;

    protected override void OnEnable() => FollowVisibility();

    protected override void OnDisable() => _isShown = false;

    protected override void OnCanvasChanged() => FollowVisibility();

    private void FollowVisibility()
    {
        var wasShown = _isShown;
        _isShown = Enabled && Object.IsShown;
        if (wasShown || !_isShown)
            return;
        for (var i = 0; i < Object.Children.Count; i++)
            Enter(Object.Children[i], Math.Min(i * Interval, MaxDelay));
    }

    private static void Enter(SceneObject item, float delay)
    {
        item.GetOrAdd<GroupFader>().Alpha = 0;
        item.Tween(delay, _ => { }, key: "enter").Then(() => item.CustomPlayAnimation(Motions.Enter, ClipEnd.Stop));
    }
}
