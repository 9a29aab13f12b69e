/*
 * Follows one monster through its events and mirrors it on the bars, the texts and the row of buff
 * icons. Initialize stores the monster, hands the bars functions that read its timers and hit
 * points, subscribes, then calls the handlers once by hand for the state already reached. After
 * that OnMonsterStateChanged decides which bar shows, with _prevState telling it whether a spawn
 * ends a change. The battle's end fades the panel out.
 */
using MonsterFive.Engine;

namespace MonsterFive;

using DamageFlags = MonsterController.DamageEventData.DamageFlags;

/// <summary>The state of one side's monster: name, level and hit points, what it is casting, and its buffs.</summary>
public sealed partial class UIMonsterPanel : UIHudPanel
{
    private const int PreparedBuffIcons = 6;

    public UIBar attackBar;

    /// <summary>For debugging: shows the monster's state and time scale.</summary>
    public RichText? stateText;

    private UIBar _hpBar;
    private UIBar _changeBar;
    private UIBarDamageMarker _damageMarker;
    private CastFace _cast;
    private RichText _nameText;
    private RichText _levelText;
    private UIObject _buffPanelRoot;
    private UIDamageInfoManager _damageInfo;
    private SimplePool _buffIconsPool;
    private Battle? _battle;
    private StateTags _prevState;

    /// <summary>Null until it is initialised.</summary>
    public MonsterController? Monster { get; private set; }

    /// <summary>Only the first monster counts. Without one the panel goes.</summary>
    public void Initialize(MonsterController? monster)
    {
        // A second call would subscribe the handlers twice and give a new buff two icons.
        if (Monster != null)
            return;
        if (monster is not { Object.ActiveInHierarchy: true })
        {
            Object.Active = false;
            return;
        }
        Monster = monster;
        _battle = Scenes.Find<Battle>();
        _battle?.StateChangedEvent += OnBattleStateChanged;
        _damageInfo.Initialize(monster);
        // Must exist before the buffs are replayed at the end, since OnBuffDebuffAdded takes its
        // icons from it.
        _buffIconsPool = new(new(UIBuffIcon.Build), PreparedBuffIcons, parent: _buffPanelRoot);
        _hpBar.Init(() => monster.CurHP, () => monster.maxHP);
        _changeBar.Init(() => monster.ChangeTimer, () => MonsterController.totalChangeTime);
        attackBar.Init(() => monster.CastTimer, () => monster.totalCastTime);
        monster.BuffReceivedEvent += OnBuffDebuffAdded;
        monster.BuffEndedEvent += OnBuffDebuffEnded;
        monster.OnCastTimerForcedEvent += ForceUpdateCastBar;
        monster.monsterReloadedEvent += OnMonsterReloaded;
        monster.EventDamageReceived += OnDamageReceived;
        monster.OnStateChangedEvent += OnMonsterStateChanged;
        // Events tell only of later changes, so what already holds is shown by calling the
        // handlers directly: name and level, then the state, then the buffs the monster carries.
        OnMonsterReloaded();
        OnMonsterStateChanged(monster.CurrentStateTag, monster);
        monster.BuffDebuffs.ForEach(OnBuffDebuffAdded);
    }

    public void OnBuffDebuffAdded(BuffControllerBase buff)
    {
        if (buff.Def.hidden || !Object.ActiveInHierarchy)
            return;
        var icon = _buffIconsPool.Get()!;
        // Moves the icon to the end of the row, whatever place a pooled one had before: with four
        // children the last index is 3.
        icon.SiblingIndex = _buffPanelRoot.Children.Count - 1;
        icon.Get<UIBuffIcon>()!.Initialize(Monster!, buff);
    }

    /// <summary>The icon removes itself; the others close the gap.</summary>
    public void OnBuffDebuffEnded(BuffControllerBase buff) => _buffPanelRoot.Get<GridLayout>()!.MarkLayout();

    public void OnDamageReceived(MonsterController.DamageEventData data)
    {
        // Plain damage needs nothing here, because the hit point bar reads CurHP through the
        // function it got in Initialize.
        if (!data.HasFlag(DamageFlags.Interrupted))
            return;
        var text = data.HasFlag(DamageFlags.Meow) ? "MEEEEEOW!" : LocalizationManager.GetLocalizedValue("Interrupted");
        if (!attackBar.IsHidden)
            attackBar.Interrupt(text);
        if (!_changeBar.IsHidden)
            _changeBar.Interrupt(text);
    }

    public void ForceUpdateCastBar() => attackBar.UpdateBar();

    public void OnMonsterStateChanged(StateTags newState, MonsterController monster)
    {
        switch (newState)
        {
            case StateTags.SPAWN:
                _hpBar.UpdateValues();
                // Only a spawn that follows CHANGE finishes the change bar; a first spawn has no
                // change behind it.
                if (_prevState == StateTags.CHANGE)
                    _changeBar.Complete();
                break;
            case StateTags.IDLE or StateTags.DEAD:
                attackBar.Hide();
                _changeBar.Hide();
                break;
            case StateTags.CAST:
                ShowCastInfo(monster);
                ShowTapWindow(monster.CurrentSkill?.SkillDef);
                attackBar.Reset();
                break;
            case StateTags.MOVE:
                // Only the cast's face is refreshed; the bar's progress and the tap window stay as
                // CAST left them.
                ShowCastInfo(monster);
                break;
            case StateTags.ATTACK:
                ShowCastInfo(monster);
                attackBar.Complete();
                break;
            case StateTags.CHANGE:
                // The two bars share their place.
                attackBar.Hide();
                _changeBar.Reset();
                break;
        }
        ArmTrail(newState);
        _prevState = newState;
    }

    public void OnBattleStateChanged(Battle.States? state)
    {
        if (state is not (Battle.States.POSTBATTLE or Battle.States.AFTERMATCH))
            return;
        Object.FadeAway();
        // Both states pass the check above, so without this the second would start the fade again.
        _battle?.StateChangedEvent -= OnBattleStateChanged;
    }

    public void OnMonsterReloaded()
    {
        // Monster must be set before this runs, which is why Initialize assigns it first. A
        // missing definition gives an empty name.
        _nameText.Text = Monster!.GetMonsterDef()?.name ?? "";
        _levelText.Text = MonsterLevels.GetShortLabel(Monster.Data.level);
        _hpBar.UpdateValues();
    }

    protected override void OnStep()
    {
        if (Monster != null)
            stateText?.Text = $"{Monster.CurrentStateTag} - Ts: {Monster.TimeScale}";
    }

    protected override void OnDestroy() => _battle?.StateChangedEvent -= OnBattleStateChanged;

    /// <summary>
    /// A missing key counts as 0, so cooldownPoint may be left out of a skill's data.
    /// </summary>
    private static float GetShare(SkillDef def, string key) => def.HasCustomData(key) ? def.GetScaledCustomDataFloat(key, null) : 0;

    /// <summary>The next monster may have fewer hit points, but has lost none, so the bar shows no trail for it.</summary>
    private void ArmTrail(StateTags state)
    {
        // Other states, DEAD among them, match neither branch and leave the marker as it was.
        if (state is StateTags.SPAWN or StateTags.CHANGE)
            _damageMarker.Disable();
        else if (state is StateTags.IDLE or StateTags.CAST or StateTags.MOVE or StateTags.ATTACK)
            _damageMarker.Enable();
    }

    private void ShowCastInfo(MonsterController monster)
    {
        // Without a skill the icon, name and cost of the last one stay.
        if (monster.CurrentSkill is not { SkillDef: not null } skill)
            return;
        _cast.Icon.Sprite = GameDataManager.Instance.GetSkillIconFromIndex(skill.GetDisplayableIconIndex_Cast());
        _cast.IsTurbo = skill.GetSkillCastIsTurbo();
        _cast.Style.ShowStyleOf(_cast.IsTurbo && monster.CurrentSkillIndex == MonsterData.TurboSlot ? monster.Data : null);
        _cast.Cost.Text = $"{skill.GetDisplayableMpCost()}";
        _cast.Name.Text = skill.GetDisplayableName();
    }

    private void ShowTapWindow(SkillDef? def)
    {
        // A null def also ends here, since null differs from DoubleTap, so def is not null further
        // down.
        if (def?.castType != SkillDef.CastType.DoubleTap)
        {
            _cast.HideTapWindow();
            return;
        }
        // Only logs: the window is still shown, with 0 for the missing value.
        if (!def.HasCustomData("middlePoint") || !def.HasCustomData("threshold"))
            Log.Error("SkillDef doesn't contain the required custom data for double tapped cast");
        _cast.ShowTapWindow(GetShare(def, "middlePoint"), GetShare(def, "threshold"), GetShare(def, "cooldownPoint"));
    }
}
