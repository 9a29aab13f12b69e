/*
 * Shows one skill slot and passes on taps that the skill accepts. Init binds the button to a
 * player's monster and loads the slot's skill, which SetSkill draws. Each step then compares the
 * skill with the last frame to update icon, charge, glow and look. OnClick either raises
 * OnUseSkill with the slot or explains the refusal. The monster's events reload the skill, fake
 * its icon or refresh its cost.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The button of one skill slot. It shows how near the skill is to being usable, and why it is not.</summary>
public sealed class UISkillButton : UIComponent
{
    private SkillFace _face;
    private int _skillIndex;
    private Player? _player;
    private MonsterController? _monster;
    private ButtonStateFlags _curState;

    /// <summary>The icon that the skill itself last asked for; a faked one stays until that changes.</summary>
    private int _prevSkillIconIndex = -1;

    /// <summary>The share of the icon that was covered in the last frame.</summary>
    private float _activationProgress;
    /// <summary>
    /// Starts false, so a skill that is usable on the first step swells once.
    /// </summary>
    private bool _lastFrameWasAvailable;

    /// <summary>A skill that can be used was tapped. Carries its slot.</summary>
    public GameEvent<int> OnUseSkill { get; } = new();

    /// <summary>
    /// The values are bits that can be combined: a skill that recharges while the monster is busy
    /// has Recharging and NotUsable, 2 | 1 = 3.
    /// </summary>
    [Flags]
    public enum ButtonStateFlags
    {
        Init = 0,
        NotUsable = 1,
        Recharging = 2,
        Recharged = 4,
    }

    public SkillControllerBase? Skill { get; private set; }

    /// <summary>The tap's handler is entry 0 of the object's <see cref="EventTrigger"/>, which the tutorial replaces.</summary>
    public static UIObject Build(Place place, int slot, out UISkillButton button)
    {
        // A lambda cannot capture an out parameter, so the click handler holds this local instead.
        var made = new UISkillButton { _skillIndex = slot };
        var trigger = new EventTrigger();
        trigger.Add(PointerEventKind.Click, _ => made.OnClick());
        button = made;
        return SkillFace.Build(place, out made._face).Named($"Skill{slot}").With(new Button(), trigger, made);
    }

    public void Init(Player player)
    {
        // Unsubscribes from the monster of the previous Init before the field changes. This also
        // keeps a repeated Init with the same monster from subscribing twice.
        StopListening();
        _player = player;
        _monster = player.Monster;
        _monster?.OnIconFakedToSkillEvent += FakeIconToSkillChange;
        _monster?.OnIconFakedEvent += FakeIconChange;
        _monster?.monsterReloadedEvent += OnMonsterReloaded;
        _monster?.monsterSkillStatsModifiedEvent += OnSkillStatsModified;
        OnMonsterReloaded();
        _curState = ButtonStateFlags.Init;
    }

    public void SetSkill(SkillControllerBase? skill)
    {
        Skill = skill;
        // An empty slot is only marked as empty; icon, cost and style keep their old values until
        // a skill arrives.
        _face.IsEmpty = skill?.SkillDef == null;
        if (skill?.SkillDef == null)
            return;
        SetIconFromIndex(skill.GetDisplayableIconIndex_Button());
        ShowCost();
        _face.IsTurbo = skill.IsTurbo;
        // Only the skill in the turbo slot shows the monster's style; null is passed for the
        // others.
        _face.Style.ShowStyleOf(skill.m_skillIndex == MonsterData.TurboSlot ? _monster?.Data : null);
    }

    public void SetIconFromIndex(int iconIndex)
    {
        _face.Icon.Sprite = GameDataManager.Instance.GetSkillIconFromIndex(iconIndex);
        _prevSkillIconIndex = iconIndex;
    }

    public void OnClick()
    {
        // A slot without a skill counts as NULL_SKILL, so tapping it is explained like any other
        // refusal.
        var availability = Skill?.CanBeUsed() ?? SkillAvailability.NULL_SKILL;
        if (availability != SkillAvailability.AVAILABLE)
        {
            Refusals.ExplainSkill(availability, Skill);
            return;
        }
        OnUseSkill.Raise(_skillIndex);
        _face.Press();
    }

    public SkillAvailability GetSkillAvailability()
    {
        var availability = Skill?.CanBeUsed() ?? SkillAvailability.NULL_SKILL;
        // Disabled input replaces only AVAILABLE. A skill that is unusable for another reason
        // keeps that reason.
        var isHeldBack = availability == SkillAvailability.AVAILABLE && _player is { InputEnabled: false };
        return isHeldBack ? SkillAvailability.PLAYER_INPUT_DISABLED : availability;
    }

    public bool HasStateFlag(ButtonStateFlags flag) => (_curState & flag) == flag;

    public void SetStateFlag(ButtonStateFlags flag) => _curState |= flag;

    public void CleanUpEventListeners() => OnUseSkill.RemoveAll();

    public void FakeIconToSkillChange(int skillIndex, int fakeSkillId)
    {
        // Leaves _prevSkillIconIndex untouched, which is why OnStep does not put the real icon
        // straight back.
        if (skillIndex == _skillIndex)
            _face.Icon.Sprite = GameDataManager.Instance.GetIconForSkill(fakeSkillId);
    }

    public void FakeIconChange(int skillIndex, int iconIndex)
    {
        if (skillIndex == _skillIndex)
            _face.Icon.Sprite = GameDataManager.Instance.GetSkillIconFromIndex(iconIndex);
    }

    /// <summary>
    /// With no monster or no skill in the slot this passes null, which empties the button.
    /// </summary>
    public void OnMonsterReloaded() => SetSkill(_monster?.GetSkill(_skillIndex));

    /// <summary>Whichever slot it was: a skill that works as another one costs what that costs.</summary>
    public void OnSkillStatsModified(int skillIndex) => ShowCost();

    protected override void OnStep()
    {
        if (_monster == null || Skill is not { SkillDef: { } def } skill)
            return;
        var iconIndex = skill.GetDisplayableIconIndex_Button();
        if (iconIndex != _prevSkillIconIndex)
            SetIconFromIndex(iconIndex);

        var availability = GetSkillAvailability();
        var isAvailable = availability == SkillAvailability.AVAILABLE;
        // Swells only on the change from unavailable to available, not in each frame in which the
        // skill is usable.
        if (isAvailable && !_lastFrameWasAvailable)
            _face.Swell();
        _lastFrameWasAvailable = isAvailable;

        var isPrevented = availability is SkillAvailability.PREVENTED_BY_BUFF or SkillAvailability.PREVENTED_BY_SKILL;
        // The assignment drops the previous frame's flags, so NotUsable has to be set again after
        // it. It still reads the progress of the last frame, as the new one is worked out further
        // down.
        _curState = _activationProgress > 0 ? ButtonStateFlags.Recharging : ButtonStateFlags.Recharged;
        if (isPrevented || availability == SkillAvailability.MONSTER_NOT_IDLE)
            SetStateFlag(ButtonStateFlags.NotUsable);

        var styleProgress = _monster.StyleController?.GetProgress() ?? 0;
        var isTurboUsed = _monster.Data.statistics.turboUsed;
        // Progress is the part still missing: a charge of 0.3 leaves 0.7 of the icon covered.
        _activationProgress = 1 - GetCharge(skill, def, styleProgress, isTurboUsed);
        _face.Charge = 1 - _activationProgress;
        // A turbo without a limit glows throughout; a limited one glows only with full style and
        // before it is used.
        _face.Glows = skill.IsTurbo && (def.infiniteTurbo || (styleProgress >= 1 && !isTurboUsed));
        // Spent outranks blocked, and both outrank the looks that GetLook derives from the flags.
        _face.State = skill.IsSpent ? SkillState.Spent : isPrevented ? SkillState.Blocked : GetLook();
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>From 0 to 1. A turbo fills with its style first, and then with energy like any skill.</summary>
    private float GetCharge(SkillControllerBase skill, SkillDef def, float styleProgress, bool isTurboUsed)
    {
        // Comes before the turbo and energy checks, so a double-tap skill looks full for as long
        // as it is casting.
        if (def.castType == SkillDef.CastType.DoubleTap && skill.CurrentState == SkillControllerBase.States.CASTING)
            return 1;
        var isLimited = skill.IsTurbo && !def.infiniteTurbo;
        if (isLimited && isTurboUsed)
            return 0;
        // Style is the first hurdle: at 0.4 the charge is 0.4, however much energy there is.
        if (isLimited && styleProgress < 1)
            return styleProgress;
        // Energy 3 for a cost of 4 gives 0.75, and enough energy gives 1. A free skill with no
        // energy also gives 1, because 0 is not less than 0 and no division takes place.
        return _monster!.CurMP < skill.ModifiableMpCost ? Math.Max(0, _monster.CurMP / skill.ModifiableMpCost) : 1;
    }

    private SkillState GetLook()
    {
        // Recharging is tested first, so a skill that is both recharging and not usable looks as
        // if it is charging.
        if (HasStateFlag(ButtonStateFlags.Recharging))
            return SkillState.Charging;
        return HasStateFlag(ButtonStateFlags.NotUsable) ? SkillState.Waiting : SkillState.Ready;
    }

    /// <summary>
    /// Without a skill the interpolated null leaves the text empty.
    /// </summary>
    private void ShowCost() => _face.Cost.Text = $"{Skill?.ModifiableMpCost}";

    private void StopListening()
    {
        _monster?.OnIconFakedToSkillEvent -= FakeIconToSkillChange;
        _monster?.OnIconFakedEvent -= FakeIconChange;
        _monster?.monsterReloadedEvent -= OnMonsterReloaded;
        _monster?.monsterSkillStatsModifiedEvent -= OnSkillStatsModified;
    }
}
