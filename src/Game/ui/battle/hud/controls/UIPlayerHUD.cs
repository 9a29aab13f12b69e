/*
 * Connects one local player's taps to the monster that player controls. Initialize stores player
 * and monster and subscribes to the monster's events; Show then hands the player to the skill
 * buttons, so it does nothing before Initialize has succeeded. A tap travels from a button's
 * OnUseSkill to SkillButtonOnClick, which asks the player to do the skill. StopListening undoes
 * the monster subscriptions, both before a new binding and on destruction.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A local player's controls: four skills, the bench on a second tab, and the energy that pays for it.</summary>
public sealed partial class UIPlayerHUD : UIHudPanel
{
    private const int SkillsTab = 0;

    private UITabbedMenu _tabs;
    private UITeamPopup _uiTeamPopup;
    private UIEneryBar _mpBar;
    private UISkillButton[] _skillButtons;
    private Player? _player;
    private MonsterController? _monster;

    public bool IsInitialized { get; set; }

    public void Initialize(int localPlayerNumber)
    {
        // Without a local player of that number, or while the player has no monster, nothing is
        // bound and IsInitialized keeps its value.
        if (BattleUtils.GetLocalPlayer(localPlayerNumber) is { Monster: { } monster } player)
            Initialize(player, monster);
    }

    public void Initialize(Player player, MonsterController monster)
    {
        // Must run before _monster is replaced, because it unsubscribes from the monster held in
        // that field.
        StopListening();
        _player = player;
        _monster = monster;
        monster.monsterReloadedEvent += UpdateMPBar;
        monster.OnStateChangedEvent += OnMonsterStateChanged;
        UpdateMPBar();
        _uiTeamPopup.Initialize(player);
        _tabs.Initialize();
        IsInitialized = true;
    }

    public override void Show()
    {
        if (_player == null)
            return;
        base.Show();
        _mpBar.Show();
        foreach (var button in _skillButtons)
        {
            button.Init(_player);

            // The server may announce the fight twice, and two handlers for one tap would spoil a double tap.
            button.OnUseSkill.Remove(SkillButtonOnClick);
            button.OnUseSkill.Add(SkillButtonOnClick);
        }
    }

    public override void Hide()
    {
        base.Hide();
        _mpBar.Hide();
    }

    public void Leave()
    {
        _uiTeamPopup.CancelDrags();
        Object.FadeAway();
    }

    public void SetActiveTab(int tabIndex)
    {
        // An index outside the existing tabs is ignored.
        if (tabIndex >= 0 && tabIndex < _tabs.Tabs.Count)
            _tabs.ChangeToTab(tabIndex);
    }

    public void SkillButtonOnClick(int skillIndex)
    {
        // A missing monster or skill makes the left side null, which also differs from AVAILABLE,
        // so those cases end here too.
        if (_monster?.GetSkill(skillIndex)?.CanBeUsed() != SkillAvailability.AVAILABLE)
            return;
        // Read before DoSkill, which may itself start a cast. Read afterwards, a first tap could
        // pass for the second one.
        var wasCasting = _monster.CurrentStateTag == StateTags.CAST;
        _player!.DoSkill(skillIndex, targetIndex: 0, allowWhenFrozen: false);
        var isSecondTap = wasCasting && _monster.CurrentSkill?.SkillDef?.castType == SkillDef.CastType.DoubleTap;
        if (!isSecondTap)
            return;
        // The second tap of a double-tap skill fills the cast bar at once on the panels that show
        // this monster.
        foreach (var panel in Scenes.FindAll<UIMonsterPanel>().Where(panel => panel.Monster == _monster))
            panel.attackBar.Complete();
    }

    /// <summary>Gives the energy bar one mark for each point that the monster can hold.</summary>
    public void UpdateMPBar()
    {
        if (_monster != null)
            _mpBar.Init(_monster);
    }

    protected override void OnWake() => Hide();

    protected override void OnDestroy() => StopListening();

    private void StopListening()
    {
        _monster?.monsterReloadedEvent -= UpdateMPBar;
        _monster?.OnStateChangedEvent -= OnMonsterStateChanged;
    }

    private void OnMonsterStateChanged(StateTags newState, MonsterController monster)
    {
        // A monster that spawns brings the player back to the skills, for instance from the team
        // tab.
        if (newState == StateTags.SPAWN)
            SetActiveTab(SkillsTab);
    }
}
