/*
 * Subscribes to the death of each enemy and activates on the first one; if the enemies are not
 * known at the start, updates retry until they are.
 */
namespace MonsterFive;

/// <summary>Ready once an enemy has fallen.</summary>
public sealed class VictoriousStyle : StyleController
{
    /// <summary>Null until the battle knows its players.</summary>
    private List<MonsterController>? _enemies;

    protected override void OnInit() => WatchEnemies();

    protected override void OnUpdate(float dt, float dtScaled)
    {
        // Only while null: watching again after success would attach the handler twice.
        if (_enemies == null)
            WatchEnemies();
    }

    /// <summary>
    /// Uses the stored list, so it detaches from the same monsters that were subscribed to.
    /// </summary>
    protected override void OnDestroy() => _enemies?.ForEach(enemy => enemy.MonsterDiedEvent -= OnEnemyDied);

    private void WatchEnemies()
    {
        _enemies = Monster?.CurrentBattle?.GetEnemies(Monster);
        _enemies?.ForEach(enemy => enemy.MonsterDiedEvent += OnEnemyDied);
    }

    private void OnEnemyDied(MonsterController enemy) => ActivateStyle();
}
