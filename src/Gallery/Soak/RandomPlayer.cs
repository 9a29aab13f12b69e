using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Sends random commands for the local player, most of them legal, and watches that every cast ends.</summary>
internal sealed class RandomPlayer(Battle battle)
{
    /// <summary>Seconds between two commands.</summary>
    private const float ShortestPause = 0.3f;
    private const float LongestPause = 1.5f;

    /// <summary>
    /// Seconds on the battle's clock after which a cast that is over has not ended. At high speed a busy machine delays messages
    /// by whole seconds of the battle.
    /// </summary>
    private const float LongestDelay = 5;

    private readonly Player _player = BattleUtils.GetLocalPlayer()!;

    /// <summary>What the battle's clock showed when each monster's cast ended.</summary>
    private readonly Dictionary<MonsterController, float> _castEnds = [];
    private float _pause;

    public int EndlessCasts { get; private set; }

    public void Step()
    {
        foreach (var monster in battle.Monsters)
            Watch(monster);
        _pause -= Clock.FrameTime;
        if (_pause > 0 || battle.CurrentState != Battle.States.INBATTLE)
            return;
        _pause = ShortestPause + Random.Shared.NextSingle() * (LongestPause - ShortestPause);
        Act();
    }

    private void Watch(MonsterController monster)
    {
        var now = battle.m_CurrentBattleTime.Value;
        if (monster is not { CurrentStateTag: StateTags.CAST, CastTimer: 0 })
        {
            _castEnds[monster] = now;
        }
        else if (now - _castEnds[monster] > LongestDelay)
        {
            _castEnds[monster] = float.PositiveInfinity;
            EndlessCasts++;
            Log.Error("{0} does not end its cast", monster.Data.nickname);
        }
    }

    private void Act()
    {
        var slot = Random.Shared.Next(5);
        var other = Random.Shared.Next(5);
        switch (Random.Shared.Next(20))
        {
            case 0 when _player.CanChangeMonster(slot) == ChangeAvailability.AVAILABLE:
                _player.ChangeMonster(slot);
                break;
            case 1:
                _player.SwapMonster(slot, other);
                break;
            case 2:
                // Without asking whether it can be used: the server has to refuse it.
                _player.DoSkill(slot, 0, param: 0f);
                break;
            default:
                _player.DoSkill(Random.Shared.Next(4), 0, allowWhenFrozen: false);
                break;
        }
    }
}
