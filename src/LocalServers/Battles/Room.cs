using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>
/// A running battle: its phases from the first player's arrival until the last one has left. What monsters do in it stands in
/// <see cref="Fighter"/>.
/// </summary>
internal sealed class Room
{
    /// <summary>In seconds, like all times here. The length of a step is fixed, however fast the server runs.</summary>
    public const float StepTime = 0.05f;

    public const int BattleTime = 180;
    private const float PreparationTime = 3;
    private const float ResultTime = 2;
    private const float ClosingTime = 1;
    private const float ClockInterval = 0.5f;
    private const float EnergyInterval = 1;

    /// <summary>How long the room waits for its first player, and for the last one to leave the result.</summary>
    private const float JoinTimeout = 60;
    private const float ResultTimeout = 300;

    /// <summary>Between two tries to save the result. A full disk takes a while to be emptied.</summary>
    private static readonly TimeSpan SaveInterval = TimeSpan.FromSeconds(1);

    private readonly Store _store;
    private readonly Match _match;
    private readonly LessonHolds? _holds;

    /// <summary>The connected players, who get every message about the battle.</summary>
    private readonly List<NetServerConnection> _audience = [];

    /// <summary>In the order in which they act.</summary>
    private readonly Fighter[] _turns;

    private int _lastEntityId;
    private float _untilClock;
    private float _untilEnergy;
    private Task? _saving;

    /// <summary>None before the first try to save them, and empty ones after it has failed.</summary>
    private volatile Battle.BattleRewardData[]? _rewards;

    public Room(Match match, Store store)
    {
        _match = match;
        _store = store;
        Shots = new(this);
        Fighters = [new(this, match.Contestants[0], 0), new(this, match.Contestants[1], 1)];
        _turns = [.. Fighters];
        _holds = match.Tutorial is { } step ? new(step.Lesson, Fighters[0]) : null;
        Battle.Players = [.. Fighters.Select(fighter => fighter.Player)];
        Battle.Monsters.AddRange(Fighters.Select(fighter => fighter.Monster));
        NetServer.Spawn(Battle, (byte)SpawnCode.Battle, _audience);
        foreach (var fighter in Fighters)
        {
            NetServer.Spawn(fighter.Player, (byte)SpawnCode.Player, _audience);
            NetServer.Spawn(fighter.Monster, (byte)SpawnCode.Monster, _audience);
        }
    }

    public Battle Battle { get; } = new();

    /// <summary>By their player's number.</summary>
    public Fighter[] Fighters { get; }

    public ShotSystem Shots { get; }

    /// <summary>Decides all that is left to chance. A seeded one makes a battle repeatable.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>How many times faster than real it runs. A game loads no faster for that, so the waits for it stay real.</summary>
    public double Speed { get; init; } = 1;

    /// <summary>Whether players may act.</summary>
    public bool IsFighting => Battle.CurrentState == Battle.States.INBATTLE && _saving == null;

    /// <summary>Whether a player has ever joined. Before that, nothing is lost with the room.</summary>
    public bool HasBegun => Battle.CurrentState != null;

    public bool IsOver { get; private set; }

    /// <summary>Runs from the fight's end until the rewards are saved.</summary>
    public Task Saving => _saving ?? Task.CompletedTask;

    private bool IsDeserted => _audience.Count == 0 && !_match.AwaitsPlayer;

    private bool IsAbandoned => Fighters.All(fighter => fighter.Contestant.Ticket == null || fighter.Contestant.HasLeft);

    private bool IsComplete => Fighters.All(fighter => fighter.Contestant.Ticket == null || fighter.Contestant.HasJoined);

    public int NextEntityId() => ++_lastEntityId;

    public Fighter GetFighter(MonsterController monster) => Fighters[monster.PlayerNumber];

    /// <summary>Whose player has this ticket; none for a stranger's, nor for that of a player who has another battle now.</summary>
    public Fighter? FindFighter(string ticket) =>
        Array.Find(Fighters, fighter => fighter.Contestant.Ticket == ticket && !fighter.Contestant.HasLeft);

    /// <summary>Shows the battle as it stands to a player who has come, or come back.</summary>
    public void Join(Fighter fighter, NetServerConnection connection)
    {
        var former = _audience.Find(other => other == fighter.Player.Owner);
        fighter.Contestant.HasJoined = true;
        if (Battle.CurrentState == null)
            Enter(Battle.States.PREBATTLE);

        // Only the new connection gets the state of the battle, since the others have it already.
        var others = _audience.ToArray();
        _audience.Clear();
        _audience.Add(connection);
        try
        {
            ShowObjects(fighter, connection);
            ShowCurrentState(fighter, connection);
        }
        finally
        {
            _audience.AddRange(others);
        }

        // A game that has crashed may be back before its old connection has timed out.
        if (former != null)
        {
            Leave(former);
            former.Close();
        }
    }

    /// <summary>The battle goes on without the player's commands, and its result counts. A tutorial battle ends here instead.</summary>
    public void Leave(NetServerConnection connection)
    {
        _audience.Remove(connection);
        if (_match.Tutorial != null && !IsOver && Saving.IsCompleted)
            Close();
    }

    public void Send<T>(ushort type, T content, Action<PacketWriter, T> write) => NetServer.Send(_audience, type, content, write);

    public void SendEntity(BattleEntity entity)
    {
        Send(EntityMessageCode.Updated, entity, BattleEntityMessage.Serialize);
        entity.isDirty_Network = false;
    }

    public void Step()
    {
        DismissWhoHasLeft();
        if (IsOver || !TryKeepPace() || (IsFighting && _holds?.Update() == true))
            return;
        Battle.TimeInCurrentState += StepTime;
        var time = Battle.TimeInCurrentState;
        switch (Battle.CurrentState)
        {
            case null when IsAbandoned || (time >= JoinTimeout * Speed && !_match.AwaitsPlayer):
                Close();
                break;
            case Battle.States.PREBATTLE when time >= PreparationTime:
                Enter(IsComplete ? Battle.States.COUNTDOWN : Battle.States.WAITING_PLAYERS);
                break;
            case Battle.States.WAITING_PLAYERS when IsComplete:
                Enter(Battle.States.COUNTDOWN);
                break;
            case Battle.States.WAITING_PLAYERS when time >= Battle.WaitingPlayersTimeout * Speed:
                Dismiss(RoomDisconnectMessage.Reason.NOT_ALL_JOINED);
                Battle.CurrentState = Battle.States.ERROR;
                Battle.TimeInCurrentState = 0;
                break;
            case Battle.States.ERROR when IsDeserted || time >= ClosingTime * Speed:
                Close();
                break;
            case Battle.States.COUNTDOWN when time >= Battle.TIME_IN_COUNTDOWN:
                Enter(Battle.States.INBATTLE);
                break;
            case Battle.States.INBATTLE when _saving == null:
                Fight();
                break;
            case Battle.States.INBATTLE when _rewards != null:
                AnnounceResult();
                Enter(Battle.States.POSTBATTLE);
                break;
            case Battle.States.POSTBATTLE when time >= ResultTime:
                Enter(Battle.States.AFTERMATCH);
                Dismiss(RoomDisconnectMessage.Reason.ENDED);
                break;
            case Battle.States.AFTERMATCH when (IsDeserted && Saving.IsCompleted) || time >= ResultTimeout * Speed:
                Close();
                break;
            case Battle.States.AFTERMATCH when IsDeserted:
                // The room only stays to save the result.
                _match.IsOver = true;
                break;
        }
        OrderTurns();
        foreach (var fighter in _turns)
            fighter.Move();
        Shots.Step();
        foreach (var fighter in _turns)
            fighter.Act();
    }

    /// <summary>Ends the battle for good, in whatever phase it is.</summary>
    public void Close()
    {
        IsOver = _match.IsOver = true;
        foreach (var connection in _audience)
            connection.Close();
        _audience.Clear();
        NetServer.Destroy(Battle);
        foreach (var fighter in Fighters)
        {
            NetServer.Destroy(fighter.Player);
            NetServer.Destroy(fighter.Monster);
        }
    }

    /// <summary>
    /// False while a fast fight has to wait for a game that cannot keep up, so that its outcome does not depend on how busy the machine
    /// is. At normal speed a battle waits for nobody.
    /// </summary>
    private bool TryKeepPace()
    {
        if (Speed <= 1 || Battle.CurrentState is not (Battle.States.COUNTDOWN or Battle.States.INBATTLE))
            return true;
        if (_audience.Exists(connection => connection.IsBehind))
            return false;
        foreach (var connection in _audience)
            connection.KeepPace(StepTime);
        return true;
    }

    /// <summary>
    /// Whoever has begun earlier acts first, or else whom chance chooses. So neither side is ahead when two blows fall due in the same step,
    /// and the first fells or interrupts the other monster.
    /// </summary>
    private void OrderTurns()
    {
        var lead = _turns[1].StartTime - _turns[0].StartTime;
        if (lead < 0 || (lead == 0 && Random.Next(2) == 0))
            Array.Reverse(_turns);
    }

    private void DismissWhoHasLeft()
    {
        foreach (var fighter in Fighters)
        {
            if (!fighter.Contestant.HasLeft || fighter.Player.Owner is not { } connection || !_audience.Contains(connection))
                continue;
            Leave(connection);
            connection.Close();
        }
    }

    private void ShowObjects(Fighter fighter, NetServerConnection connection)
    {
        fighter.Player.Owner = connection;
        NetServer.Show(Battle, connection);
        foreach (var player in Battle.Players!)
            NetServer.Show(player, connection);
        foreach (var monster in Battle.Monsters)
            NetServer.Show(monster, connection);
        fighter.Monster.Owner = connection;
        foreach (var player in Battle.Players)
        {
            player.RpcClientInitialize(player.MonsterTeam!.NumMonsters);
            player.RpcSetMonsterController(player.Monster!, player.TeamNumber);
        }
        fighter.Player.TargetInitTeam(fighter.Player.MonsterTeam!);
        foreach (var monster in Battle.Monsters)
        {
            monster.RpcClientInitialize();
            Send(EntityMessageCode.Updated, monster.DynamicEntity!, BattleEntityMessage.Serialize);
        }
    }

    /// <summary>The battle's current state: its phase, shots, buffs and skills.</summary>
    private void ShowCurrentState(Fighter fighter, NetServerConnection connection)
    {
        // The result screen reads these once, when it learns of the phase.
        if (Battle.CurrentState is Battle.States.POSTBATTLE or Battle.States.AFTERMATCH)
        {
            Battle.TargetSetBattleResult(connection, GetResult());
            SendReward(fighter);
        }
        Battle.RpcInitializeClient(BattleTime, Battle.CurrentState!.Value, Battle.TimeInCurrentState);
        // Before the buffs, since an orb's buff looks for its projectile.
        foreach (var shot in Shots.All)
            shot.SendStart();
        foreach (var monster in Battle.Monsters.FindAll(monster => monster.CurrentState != null))
        {
            monster.RpcSetProgress();
            monster.RpcOnStateChanged(monster.CurrentStateTag, monster.CurrentSkillIndex);
            monster.ForceReplicateMP();
            monster.BuffDebuffs.ForEach(monster.RpcBuffDebuffAdded);
            monster.RpcSetProgress();
        }
        foreach (var script in Fighters.SelectMany(side => side.Buffs))
            script.OnClientJoined();
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
            fighter.Monster.TargetSkillStateChanged(slot, fighter.Monster.Skills[slot].CurrentState);
        if (Battle.CurrentState == Battle.States.AFTERMATCH)
            Dismiss(RoomDisconnectMessage.Reason.ENDED);
    }

    private void Enter(Battle.States phase)
    {
        Battle.CurrentState = phase;
        Battle.TimeInCurrentState = 0;
        Battle.SendChanges(Battle.m_TimeInCurrentState);
        Battle.RpcOnStateChanged(phase);
        if (phase == Battle.States.COUNTDOWN)
        {
            foreach (var fighter in Fighters)
                fighter.EnterField();
        }
        else if (phase == Battle.States.INBATTLE)
        {
            SetInput(true);
        }
    }

    private void Fight()
    {
        Battle.m_CurrentBattleTime.Value += StepTime;
        if (IsDue(ref _untilClock, ClockInterval))
            Battle.SendChanges(Battle.m_CurrentBattleTime);
        if (IsDue(ref _untilEnergy, EnergyInterval))
        {
            foreach (var monster in Battle.Monsters)
                monster.SendChanges(monster.CurMPSyncVar);
        }
        if (Battle.TimeInCurrentState >= BattleTime || Fighters.Any(fighter => fighter.MonstersAlive == 0))
            EndFight();
    }

    private void EndFight()
    {
        foreach (var fighter in Fighters)
            fighter.Finish();
        var result = GetResult();
        var knockOuts = Fighters.Select(fighter => fighter.Enemy.MonstersLost).ToArray();
        _saving = Task.Run(() => SaveResult(result, knockOuts));
    }

    /// <summary>Tries until it succeeds or the room closes. The players do not wait for a second try.</summary>
    private async Task SaveResult(Battle.BattleResult result, int[] knockOuts)
    {
        while (true)
        {
            var rewards = BattleRewards.Save(_store, _match, result, knockOuts);
            _rewards = rewards ?? Array.ConvertAll(knockOuts, _ => new Battle.BattleRewardData());
            if (rewards != null || IsOver)
                return;
            await Task.Delay(SaveInterval);
        }
    }

    /// <summary>The side with more monsters left wins, also when the time is up.</summary>
    private Battle.BattleResult GetResult() => Fighters[0].MonstersAlive.CompareTo(Fighters[1].MonstersAlive) switch
    {
        0 => Battle.BattleResult.Draw,
        > 0 => Battle.BattleResult.Team_0_Won,
        _ => Battle.BattleResult.Team_1_Won,
    };

    private void AnnounceResult()
    {
        Battle.RpcSetBattleResult(GetResult());
        foreach (var fighter in Fighters)
            SendReward(fighter);
        SetInput(false);
    }

    private void SendReward(Fighter fighter)
    {
        if (fighter.Player.Owner is { } connection)
            Battle.TargetSetReceivedReward(connection, _rewards![fighter.Player.TeamNumber]);
    }

    private void SetInput(bool enabled)
    {
        foreach (var fighter in Fighters)
        {
            fighter.Player.InputEnabled = enabled;
            fighter.Player.SendChanges();
        }
    }

    private void Dismiss(RoomDisconnectMessage.Reason reason)
    {
        var farewell = new RoomDisconnectMessage { reason = reason };
        Send(BattleMessageCode.RoomDisconnect, farewell, static (writer, message) => message.Serialize(writer));
    }

    private static bool IsDue(ref float rest, float interval)
    {
        rest -= StepTime;
        if (rest > 0)
            return false;
        rest += interval;
        return true;
    }
}
