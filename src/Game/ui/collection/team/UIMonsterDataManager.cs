using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The team page. Every stored team has its own skills, style, attributes and skin for each monster. The pool's monsters always wear
/// those of the selected team, and all screens edit them there; this keeps them, the slots and the stored teams in step.
/// </summary>
public sealed partial class UIMonsterDataManager : UIComponent
{
    private UITabbedMenu _tabbedMenu;
    private UIMonsterTeamPanel _monsterTeamPanel;
    private UIMonsterPoolPanel _monsterPoolPanel;
    private UITeamViewer _teamViewer;

    /// <summary>Until then the slots are empty, and saving them would wipe the team.</summary>
    private bool _playerdataRetrieved;

    /// <summary>The pool's monsters are about to be stored: a screen that holds an edit back writes it into its monster now.</summary>
    public GameEvent OnStoringEvent { get; } = new();

    /// <summary>
    /// The selected team in <see cref="UserData"/> is now what the page shows: after every click there, and when the player leaves.
    /// </summary>
    public GameEvent OnStoredEvent { get; } = new();

    private static UserData User => GameManager.Instance.UserData;

    public static bool UserOwnsSkin(FamilySkinDef skinDef) => User.OwnsSkin(skinDef);

    /// <summary>Shows the selected team as it is stored. What was edited since the last save is dropped.</summary>
    public void OnAllPlayerDataRetrieved()
    {
        if (!User.HasTeam(User.SelectedTeamIndex))
        {
            Log.Warning("OnAllPlayerDataRetrieved - invalid teamIndex");
            User.SelectedTeamIndex = 0;
        }
        ApplySelectedTeam();
        _monsterPoolPanel.InitializePoolView();
        _monsterPoolPanel.RefreshActiveMonsters();
        _playerdataRetrieved = true;
    }

    /// <summary>Keeps the player's edits, and then shows the changed data.</summary>
    public void OnUserDataChanged()
    {
        if (!_playerdataRetrieved)
            return;
        SavePoolConfig(User.SelectedTeamIndex);
        OnAllPlayerDataRetrieved();
        // The editor spends a new level's points after this.
        UploadInNextFrame();
    }

    public void OnTeamSwitch(int newTeamIndex)
    {
        SavePoolConfig(User.SelectedTeamIndex);
        User.SelectedTeamIndex = (short)newTeamIndex;
        ApplySelectedTeam();
        _monsterPoolPanel.UpdateGridOrdered();
        _monsterPoolPanel.RefreshActiveMonsters();
    }

    public void OnTeamViewerButtonClicked()
    {
        SavePoolConfig(User.SelectedTeamIndex);
        _teamViewer.Open();
    }

    public void OnTabChanged(int prevTab, int currentTab)
    {
        if (prevTab == UIClientOffline.TeamTab && currentTab != prevTab)
            UploadPoolConfig().Forget();
    }

    protected override void OnWake()
    {
        Listen(_tabbedMenu.OnTabChanged, OnTabChanged);
        Listen(MatchMakerManager.Instance.OnCompetitiveMatchmakeStarted, OnSearchStarted);
        Listen(MatchMakerManager.Instance.OnFriendlyMatchmakeStarted, OnSearchStarted);
        LocalizationManager.OnLanguageChanged += OnLanguageChanged;
        Listen(GameEvents.ConnectionQualityChanged, OnConnectionQualityChanged);
        Application.Quitting += UploadBeforeExit;
    }

    protected override void OnStep()
    {
        // The back key closes the editor, and the monster puts on its new look.
        if (Pointer.WasReleased || Keyboard.WasPressed(Key.Escape))
            UploadInNextFrame();
    }

    protected override void OnDestroy()
    {
        LocalizationManager.OnLanguageChanged -= OnLanguageChanged;
        Application.Quitting -= UploadBeforeExit;
    }

    private static void CleanPoolConfig()
    {
        foreach (var monster in User.MonsterPool)
        {
            monster.Reset();
            UserData.AssignBaseSkin(monster);
        }
    }

    private static void LoadPoolConfig(int teamIndex)
    {
        if (!User.HasTeam(teamIndex))
        {
            Log.Error("LoadPoolConfig - invalid teamIndex");
            return;
        }
        foreach (var entry in User.Teams[teamIndex].monsterEntries)
        {
            if (User.FindMonster(entry.MonsterUID) is not { } monster)
            {
                Log.Error("LoadPoolConfig - Monster " + entry.nickName + " not found in user's pool.");
                continue;
            }
            monster.LoadTeamConfig(entry);
            if (!User.OwnsSelectedSkin(monster))
                UserData.AssignBaseSkin(monster);
        }
    }

    private void ApplySelectedTeam()
    {
        CleanPoolConfig();
        LoadPoolConfig(User.SelectedTeamIndex);
        _monsterTeamPanel.InitializeTeamView(User.SelectedTeamIndex);
    }

    /// <summary>The members come first, in the order of their slots; then every other monster that was ever set up in this team.</summary>
    private void SavePoolConfig(int teamIndex)
    {
        if (!User.HasTeam(teamIndex))
            return;
        var members = _monsterTeamPanel.MonsterTeamElementGO.Select(slot => slot.Get<UIMonsterElementPanel>()!.MonsterData)
            .OfType<MonsterData>();
        var configured = User.MonsterPool.Where(monster => monster.HasEquippedSkill());
        var monsters = members.Concat(configured).DistinctBy(monster => monster.monsterUID).Take(MonsterTeamData.MaxEntries);
        var team = User.Teams[teamIndex];
        team.name = $"Team_{teamIndex}";
        team.monsterEntries = [.. monsters.Select(monster => new MonsterTeamEntry(monster))];
    }

    /// <summary>For leaving the page: the monsters also put on the skins and colours that are only previewed.</summary>
    private Task UploadPoolConfig()
    {
        OnStoringEvent.Raise();
        return UploadWornConfig();
    }

    /// <summary>Saves the page, and sends the teams if they have changed.</summary>
    private Task UploadWornConfig()
    {
        if (!_playerdataRetrieved || MainMenuManager.IsDestroyed)
            return Task.CompletedTask;
        SavePoolConfig(User.SelectedTeamIndex);
        OnStoredEvent.Raise();
        MainMenuManager.Instance.SaveUserTeams();
        return MainMenuManager.Instance.UploadUserTeams();
    }

    /// <summary>
    /// Nothing here has a save button, so an edit is stored once it is made and no crash can take it back. The tutorial's edits are
    /// stored as its steps leave the page.
    /// </summary>
    private void UploadInNextFrame()
    {
        if (_tabbedMenu.currentTab == UIClientOffline.TeamTab && User.IsTutorialFinished)
            this.WaitForOneFrame(() => UploadWornConfig().Forget());
    }

    /// <summary>Sends the teams before the player leaves the menu. On other pages, only a failed upload is left to repeat.</summary>
    private Task UploadBeforeExit()
    {
        if (_tabbedMenu.currentTab == UIClientOffline.TeamTab)
            return UploadPoolConfig();
        return MainMenuManager.IsDestroyed ? Task.CompletedTask : MainMenuManager.Instance.UploadUserTeams();
    }

    private void OnSearchStarted() => UploadBeforeExit().Forget();

    /// <summary>A refused purchase or evolution restarts the game too, and then the back end is still there to take the edits.</summary>
    private void OnConnectionQualityChanged(ConnectionQuality quality, NetErrorCode error)
    {
        if (quality != ConnectionQuality.NO_CONNECTION)
            return;
        // One try: its own failure may raise this event again.
        GameEvents.ConnectionQualityChanged.Remove(OnConnectionQualityChanged);
        UploadBeforeExit().Forget();
    }

    private void OnLanguageChanged(string language) => OnUserDataChanged();
}
