using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Taps and drags at random in the HUD, sometimes sends commands that no HUD would, and checks that every cast ends.</summary>
internal sealed class BattlePlayer(Battle battle, PlayerHand hand)
{
    /// <summary>Seconds between two commands.</summary>
    private const float ShortestPause = 0.3f;
    private const float LongestPause = 1.5f;

    private readonly Player _player = BattleUtils.GetLocalPlayer()!;
    private readonly Dictionary<MonsterController, CastWatch> _casts = [];
    private float _pause;
    private int _wantedSlot;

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
        if (!_casts.TryGetValue(monster, out var cast))
            _casts[monster] = cast = new(monster);
        if (!cast.HasBecomeEndless(battle.m_CurrentBattleTime.Value))
            return;
        EndlessCasts++;
        Log.Error("{0} does not end its cast of {1}; the server has it in {2}",
            monster.Data.nickname, monster.CurrentSkill?.SkillDef?.name, monster.ConfirmedStateTag);
    }

    private void Act()
    {
        var slot = Random.Shared.Next(MonsterTeamData.MAX_MONSTERS_PER_TEAM);
        var other = Random.Shared.Next(MonsterTeamData.MAX_MONSTERS_PER_TEAM);
        switch (Random.Shared.Next(20))
        {
            case 0 when slot > 0:
                hand.SendIn(slot);
                break;
            case 1 when slot > 0 && other > 0:
                hand.Swap(slot, other);
                break;
            case 1:
                // The server has to refuse this, and often the next one too.
                _player.SwapMonster(slot, other);
                break;
            case 2:
                _player.DoSkill(slot, 0, param: 0f);
                break;
            default:
                TapWantedSkill();
                break;
        }
    }

    /// <summary>Waits for the energy of the chosen skill, or only the cheap ones would ever be used.</summary>
    private void TapWantedSkill()
    {
        var lacksEnergy = _player.Monster!.Skills[_wantedSlot].CanBeUsed() == SkillAvailability.NOT_ENOUGH_MP;
        hand.TapSkill(_wantedSlot);
        if (!lacksEnergy)
            _wantedSlot = Random.Shared.Next(MonsterData.SkillSlots);
    }
}
