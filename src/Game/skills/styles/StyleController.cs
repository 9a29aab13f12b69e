namespace MonsterFive;

/// <summary>
/// The condition under which a monster's turbo skill becomes ready in battle. This base is the style of a monster without one.
/// </summary>
public class StyleController
{
    private Action<bool>? _stateChanged;

    protected MonsterController? Monster { get; private set; }

    /// <summary>Those of the monster that the style began with. They stay the same when the next one takes its place.</summary>
    protected MonsterStatistics? Statistics { get; private set; }

    /// <summary>The condition is met. The monster's statistics remember it when the monster leaves the field.</summary>
    protected bool IsActivated { get; private set; }

    protected bool ShouldBeUpdated { get; set; }

    public void Initialize(MonsterController monster, Action<bool>? stateCallback = null)
    {
        Monster = monster;
        Statistics = monster.Data.statistics;
        _stateChanged = stateCallback;
        ShouldBeUpdated = true;
        IsActivated = Statistics.styleActivated;
        OnInit();
    }

    public void ActivateStyle() => SetActivated(true);

    public void DeactivateStyle() => SetActivated(false);

    /// <param name="dt">Seconds.</param>
    /// <param name="dtScaled">The same at the monster's speed.</param>
    public void Update(float dt, float dtScaled)
    {
        if (ShouldBeUpdated)
            OnUpdate(dt, dtScaled);
    }

    public void Destroy()
    {
        ShouldBeUpdated = false;
        OnDestroy();
    }

    /// <summary>From 0 to 1; the turbo is ready at exactly 1.</summary>
    public virtual float GetProgress() => IsActivated ? 1 : 0;

    protected virtual void OnInit() { }

    protected virtual void OnUpdate(float dt, float dtScaled) { }

    protected virtual void OnDestroy() { }

    private void SetActivated(bool activated)
    {
        if (IsActivated == activated)
            return;
        IsActivated = activated;
        if (Statistics != null)
            Statistics.styleActivated = activated;
        _stateChanged?.Invoke(activated);
    }
}
