using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The selected team in its five slots, and the buttons of the five stored teams.</summary>
public sealed partial class UIMonsterTeamPanel : UIComponent
{
    public UIMonsterPoolPanel mMonsterPoolPanel;

    private readonly Button[] _teamTabButtons = new Button[UserData.MAX_TEAMS];
    private readonly UIMonsterElementPanel[] _slots = new UIMonsterElementPanel[MonsterTeamData.MAX_MONSTERS_PER_TEAM];

    public IReadOnlyList<UIMonsterElementPanel> Slots => _slots;

    public IEnumerable<UIObject> MonsterTeamElementGO => _slots.Select(slot => slot.Object);

    private static UserData User => GameManager.Instance.UserData;

    public void InitializeTeamView(int teamIndex)
    {
        if (GetMembers(teamIndex) is not { } entries)
            return;
        for (var i = 0; i < _teamTabButtons.Length; i++)
            _teamTabButtons[i].Interactable = i != teamIndex;
        for (var i = 0; i < _slots.Length; i++)
        {
            _slots[i].Enabled = i < entries.Count;
            if (i >= entries.Count)
                _slots[i].SetData(null);
            else if (FindMember(entries[i]) is { } monster)
                _slots[i].SetData(new MonsterCollectionData { monsterRaceID = monster.monsterRaceID, monsterUID = monster.monsterUID });
        }
    }

    /// <summary>By slot; an empty text for an empty one.</summary>
    public string[] GetMonstersUIds() => Array.ConvertAll(_slots, slot => slot.MonsterData?.monsterUID ?? "");

    /// <inheritdoc cref="GetMonstersUIds"/>
    public string[] GetMonstersRaceIds() => Array.ConvertAll(_slots, slot => slot.MonsterData?.monsterRaceID ?? "");

    /// <summary>Teams cost nothing, so this only checks the selection.</summary>
    public void UpdateTeamCost() => CheckSelectedTeam();

    /// <summary>False, with a log line, if the selected team does not exist.</summary>
    internal static bool CheckSelectedTeam()
    {
        if (User.HasTeam(User.SelectedTeamIndex))
            return true;
        Log.Error("RefreshActiveMonsters - invalid teamIndex");
        return false;
    }

    /// <summary>
    /// By slot, without the monsters that have left the team, whose skills are stored behind them. None, with a log line, for a team
    /// that does not exist.
    /// </summary>
    internal static List<MonsterTeamEntry>? GetMembers(int teamIndex)
    {
        if (User.HasTeam(teamIndex))
            return [.. User.Teams[teamIndex].monsterEntries.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM)];
        Log.Error("InitializeTeamView - invalid teamIndex");
        return null;
    }

    /// <summary>None, with a log line, for a monster that has left the pool.</summary>
    internal static MonsterData? FindMember(MonsterTeamEntry entry)
    {
        var monster = User.FindMonster(entry.MonsterUID);
        if (monster == null)
            Log.Error("InitializeTeamView - Monster " + entry.nickName + " not found in user's pool.");
        return monster;
    }

    protected override void OnWake()
    {
        foreach (var slot in _slots)
            slot.OnDrop.Add(OnPanelDropped);
    }

    private void OnPanelDropped(CollectionDataBase? target, CollectionDataBase? source) => mMonsterPoolPanel.RefreshActiveMonsters();
}
