namespace MonsterFive.TestKit;

/// <summary>
/// Times a monster's casts by the battle's clock, which is the server's. The client's own timer keeps running while a busy machine
/// delays the server, so it may be over when the server has only started the cast.
/// </summary>
internal sealed class CastWatch(MonsterController monster)
{
    /// <summary>
    /// Seconds that a cast may take too long. At high speed a busy machine delays messages by whole seconds of the battle.
    /// </summary>
    private const float LongestDelay = 5;

    private float _lastTime;
    private float _castLeft;
    private float _delay;
    private bool _wasConfirmed;

    /// <summary>Call it every frame. True once for a cast that does not end.</summary>
    public bool HasBecomeEndless(float battleTime)
    {
        var passed = battleTime - _lastTime;
        _lastTime = battleTime;
        var isCasting = monster.CurrentStateTag == StateTags.CAST;
        var isConfirmed = monster.ConfirmedStateTag == StateTags.CAST;
        // The player's own cast starts at the tap, and on the server when the command arrives.
        if (isConfirmed && !_wasConfirmed)
            _castLeft = monster.totalCastTime;
        _wasConfirmed = isConfirmed;
        var isOverdue = isCasting && _castLeft == 0 && monster.CastTimer == 0;
        _castLeft = isCasting ? Math.Max(_castLeft - passed * monster.GetCastSpeedMofifier(), monster.CastTimer) : 0;
        var wasEndless = _delay > LongestDelay;
        _delay = isOverdue ? _delay + passed : 0;
        return !wasEndless && _delay > LongestDelay;
    }
}
