using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The one battle of a room. The server decides its phases, clock, result and reward; clients keep them, fly the projectiles
/// and know who fights whom.
/// </summary>
public partial class Battle : NetworkComponent
{
    public enum States
    {
        INIT,
        PREBATTLE,
        WAITING_PLAYERS,
        COUNTDOWN,
        INBATTLE,
        POSTBATTLE,
        AFTERMATCH,
        IDLE,
        ERROR,
    }

    public enum BattleResult
    {
        Draw = -1,
        Team_0_Won,
        Team_1_Won,
    }

    public sealed class BattleContextEntry;

    /// <summary>Seconds that COUNTDOWN lasts.</summary>
    public const float TIME_IN_COUNTDOWN = 3;

    /// <summary>Seconds that WAITING_PLAYERS lasts at most.</summary>
    public const float WaitingPlayersTimeout = 10;

    public readonly SyncField<float> m_TimeInCurrentState;
    public readonly SyncField<bool> isFrozen;
    public readonly SyncField<float> m_CurrentBattleTime;

    /// <summary>The arena's background.</summary>
    public readonly SyncField<int> bgIndex;

    public readonly List<MonsterController> monstersToExcludeFromFreezingThisFrame = [];

    public Battle()
    {
        m_TimeInCurrentState = new(this, Wire.Float, 0);
        isFrozen = new(this, Wire.Bool, false);
        m_CurrentBattleTime = new(this, Wire.Float, 0);
        bgIndex = new(this, Wire.Packed, 0);
    }

    /// <summary>After every phase that the server announces, also a repeated one.</summary>
    public event Action<States?>? StateChangedEvent;

    /// <summary>Null until the battle is initialised.</summary>
    public List<Player>? Players { get; set; }

    public List<MonsterController> Monsters { get; } = [];

    public List<Projectile> Projectiles { get; } = [];

    public List<Beam> Beams { get; } = [];

    /// <summary>Context for a server's battle log, by name. A client leaves it empty.</summary>
    public Dictionary<string, BattleContextEntry> BattleContext { get; set; } = [];

    /// <summary>Null until the battle is initialised.</summary>
    public States? CurrentState { get; set; }

    /// <summary>Seconds.</summary>
    public float TimeInCurrentState
    {
        get => m_TimeInCurrentState.Value;
        set => m_TimeInCurrentState.Value = value;
    }

    /// <summary>Seconds of fighting; 0 outside INBATTLE.</summary>
    public float CurrentBattleTime => CurrentState == States.INBATTLE ? m_CurrentBattleTime.Value : 0;

    /// <summary>Seconds that the fight may last.</summary>
    public int BattleDuration { get; private set; }

    public bool IsInfiniteBattle { get; set; }

    public bool AllMonstersReady { get; private set; }

    public BattleResult CurrentBattleResult { get; private set; }

    /// <summary>What the local player has won; null until it is known.</summary>
    public BattleRewardData? receivedReward { get; private set; }

    public uint GetID() => NetId;

    public bool Isfrozen() => isFrozen.Value;

    /// <summary>The monsters on the field that fight against this one; null before the players are known.</summary>
    public List<MonsterController>? GetEnemies(MonsterController monster) => GetFighters(monster, ofSameTeam: false);

    /// <summary>The monsters on the field that fight on this one's side, itself included; null before the players are known.</summary>
    public List<MonsterController>? GetAllies(MonsterController monster) => GetFighters(monster, ofSameTeam: true);

    /// <summary>Counts the teams that this process knows, without those of disconnected players.</summary>
    public int GetNumberOfAliveMonstersInTeam(int teamNumber) => (Players ?? [])
        .Where(player => player.TeamNumber == teamNumber && player.CurrentState != Player.States.DISCONNECTED)
        .Sum(player => player.MonsterTeam?.NumMonstersAlive ?? 0);

    private List<MonsterController>? GetFighters(MonsterController monster, bool ofSameTeam)
    {
        if (Players == null)
            return null;
        var fighters = new List<MonsterController>();
        foreach (var player in Players)
        {
            if (player.Monster is not { } other)
                continue;
            var isAlly = other.TeamNumber == monster.TeamNumber;
            if (isAlly == ofSameTeam)
                fighters.Add(other);
        }
        return fighters;
    }
}
