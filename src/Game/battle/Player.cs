using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One side's player in a battle, with the team and the monster on the field.</summary>
public partial class Player : NetworkComponent
{
    public enum States
    {
        ALIVE,
        DEFEATED,
        DISCONNECTED,
    }

    /// <summary>-1 until the first value arrives.</summary>
    public readonly SyncField<int> mMonstersAlive;
    public readonly SyncField<bool> m_InputEnabled;
    public readonly SyncField<int> m_PlayerNumber;
    public readonly SyncField<int> m_teamNumber;
    public readonly SyncField<string> m_PlayerName;
    public readonly SyncField<int> fame;

    /// <summary>The trainer's skin.</summary>
    public readonly SyncField<int> SkinID;

    /// <summary>Overrides the server's value.</summary>
    public bool? m_ForcedInputEnabled;

    /// <summary>Names from the server are ignored.</summary>
    public bool forcedPlayerName;

    public Player()
    {
        mMonstersAlive = new(this, Wire.Packed, -1, OnMonstersAliveSynced);
        m_InputEnabled = new(this, Wire.Bool, false);
        m_PlayerNumber = new(this, Wire.Packed, 0);
        m_teamNumber = new(this, Wire.Packed, 0);
        m_PlayerName = new(this, Wire.Text, "", OnNameSynced);
        fame = new(this, Wire.Packed, 0, OnFameSynced);
        SkinID = new(this, Wire.Packed, 0);
    }

    public event Action? OnMonstersAliveSyncedEvent;

    public event Action? OnNameSyncedEvent;

    public event Action? OnFameSyncedEvent;

    /// <summary>Two slots of the team were swapped.</summary>
    public event Action<int, int>? OnTeamChangedEvent;

    /// <summary>The local player asks to swap two slots.</summary>
    public event Action<Player, int, int>? OnTeamChangedClientEvent;

    /// <summary>The local player has asked for the monster in a slot.</summary>
    public event Action<Player, int>? OnMonsterChangeClientEvent;

    /// <summary>The local player has tapped a skill, whether it can be used or not.</summary>
    public event Action<Player, int>? OnPlayerPlayerCommandReceivedClientEvent;

    /// <summary>For a server to set: it is not replicated.</summary>
    public bool HasDisconnected { get; set; }

    /// <inheritdoc cref="HasDisconnected"/>
    public ConnectionStatsCollector? ConectionStats { get; set; }

    /// <summary>-1 when there is none.</summary>
    public static int LocalPlayerTeam { get; private set; } = -1;

    /// <summary>The one on the field.</summary>
    public MonsterController? Monster { get; set; }

    public MonsterTeamInBattle? MonsterTeam { get; set; }

    public States CurrentState { get; set; }

    public int TotalMonstersInTeam { get; private set; }

    public int MonstersAlive => mMonstersAlive.Value;

    public int TeamNumber
    {
        get => m_teamNumber.Value;
        set => m_teamNumber.Value = value;
    }

    public string PlayerName
    {
        get => m_PlayerName.Value;
        set
        {
            m_PlayerName.Value = value;
            if (!forcedPlayerName)
                OnNameSyncedEvent?.Invoke();
        }
    }

    public bool InputEnabled
    {
        get => m_ForcedInputEnabled ?? m_InputEnabled.Value;
        set => m_InputEnabled.Value = value;
    }

    private void OnMonstersAliveSynced(int value)
    {
        mMonstersAlive.Value = value;
        OnMonstersAliveSyncedEvent?.Invoke();
    }

    private void OnNameSynced(string value)
    {
        if (!forcedPlayerName)
            PlayerName = value;
    }

    private void OnFameSynced(int value)
    {
        fame.Value = value;
        OnFameSyncedEvent?.Invoke();
    }
}
