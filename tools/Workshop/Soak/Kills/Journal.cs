using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// A file with what the screens have shown as done, updated every frame, for the next game to check. While a request is pending or
/// the pointer is down, nothing counts as done yet.
/// </summary>
internal sealed class Journal(string path)
{
    /// <summary>Frames in which the game may answer a gesture with a request, and an answer may reach its screen.</summary>
    private const int SettlingFrames = 3;

    /// <summary>Null until the former game's file has been checked.</summary>
    private Achievements? _shown;
    private string _written = "";
    private int _calmFrames;

    private static UserData User => GameManager.Instance.UserData;

    /// <summary>Logs an error for all that the signed-in player has lost since the last note, and takes notes from now on.</summary>
    public void CheckAndContinue()
    {
        var former = Files.Exists(path) ? Json.Read<Achievements>(Files.ReadText(path))! : new();
        _shown = Achievements.Of(User, DescribeTeam(), former);
        foreach (var loss in former.FindLosses(_shown))
            Log.Error("Lost: " + loss);
        Write();
    }

    public void Note()
    {
        if (_shown == null)
            return;
        _calmFrames = Http.IsBusy || Pointer.IsDown ? 0 : _calmFrames + 1;
        if (HeadlessClient.IsMenuOpen)
            NoteMenu(_shown);
        else if (Scenes.Find<Battle>() is { receivedReward: not null } battle && Driver.Find("EndBattleScreen") != null)
            _shown = _shown.With(Standing.Of(User), Standing.Of(User).After(battle));
        Write();
    }

    /// <summary>As the team page shows it; in a battle, as it was stored.</summary>
    private static string DescribeTeam()
    {
        var members = Scenes.Find<UIMonsterTeamPanel>()?.GetMonstersUIds()
            ?? User.Teams[User.SelectedTeamIndex].monsterEntries
                .Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM)
                .Select(entry => entry.MonsterUID);
        return string.Join(", ", members.Select(User.FindMonster).OfType<MonsterData>().Select(Describe));
    }

    private static string Describe(MonsterData monster)
    {
        var skills = Enumerable.Range(0, MonsterData.SkillSlots).Select(monster.GetSkill);
        var attributes = monster.attributeLevels
            .Where(pair => pair.Value.baseValue > 0)
            .Select(pair => $"{pair.Key} {pair.Value.baseValue}")
            .Order();
        return $"{monster.monsterUID} [{string.Join(' ', skills)}] style {monster.styleID}"
            + $" {string.Join(' ', attributes)} {monster.selectedSkin}";
    }

    private void NoteMenu(Achievements shown)
    {
        var team = DescribeTeam();
        if (_calmFrames >= SettlingFrames)
            _shown = Achievements.Of(User, team, shown);
        else if (!shown.Teams.Contains(team))
            shown.Teams.Add(team);
    }

    private void Write()
    {
        var text = Json.Write(_shown);
        if (text != _written)
            Files.WriteText(path, text);
        _written = text;
    }
}
