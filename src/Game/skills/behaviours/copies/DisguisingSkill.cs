using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Copies skills of other monsters. While a copy is used, a dark view of its monster stands in for the caster.</summary>
public abstract class DisguisingSkill : CopyingSkill
{
    private static readonly Color Shade = new(0.1f, 0.1f, 0.1f, 0.75f);

    /// <summary>The monster's own view, while it is disguised.</summary>
    private IMonsterView? _replacedView;
    private bool _isDestroyed;

    /// <summary>Of the monster whose skill is in the slot. Null until it is loaded, and without a window.</summary>
    public IMonsterView? copiedMonsterView { get; private set; }

    public MonsterSkinData copiedMonsterSkin { get; private set; } = new();

    /// <summary>Of <see cref="copiedMonsterView"/>, also while that is being loaded; like the next one.</summary>
    public string? instantiatedMonsterSkinId { get; private set; }

    public string? instantiatedMonsterSkinRaceId { get; private set; }

    protected bool IsDisguised => _replacedView != null;

    /// <summary>Gives a skin that the race really has: this one, changed to the race's base family if need be.</summary>
    public static MonsterSkinData CheckSkin(MonsterSkinData skinData, string monsterRaceId) =>
        GameDataManager.Instance.FitSkinToRace(skinData, monsterRaceId);

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        battleView?.MonsterPlayedAnimationEvent += OnMonsterPlayedAnimation;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        _isDestroyed = true;
        TakeOffDisguise();
        battleView?.MonsterPlayedAnimationEvent -= OnMonsterPlayedAnimation;
    }

    /// <summary>The view may arrive in the middle of the cast, but no later.</summary>
    public override void OnClientUpdate(float deltaTime) => DisguiseIfCasting();

    public void OnMonsterPlayedAnimation(IMonsterView animatedMonsterView, string animationName)
    {
        if (copiedMonsterView == null || animatedMonsterView != monsterView)
            return;
        copiedMonsterView.SetAnimationSpeed(animatedMonsterView.GetAnimationSpeed());
        copiedMonsterView.PlayAnimation(animationName);
    }

    protected static MonsterSkinData GetSkinOf(MonsterDataInBattle monster) =>
        CheckSkin(new(monster.MonsterSkinDataActive), monster.monsterRaceID);

    protected override void Prepare(SkillControllerBase controller, SkillCopy copy)
    {
        controller.mockupMonsterMovementParams = copy.Steps;
        copiedMonsterSkin = new(copy.Skin);
    }

    /// <summary>Follows the states that are shown, predicted ones too.</summary>
    /// <param name="hasUsedCopy">The state that ends belongs to a use of the copy.</param>
    protected void UpdateDisguise(StateTags newState, bool hasUsedCopy)
    {
        DisguiseIfCasting();
        if (newState is not (StateTags.IDLE or StateTags.DEAD))
            return;
        TakeOffDisguise();
        if (hasUsedCopy)
            fXController?.PlaySkillFX(this, true, StateTags.ATTACK);
    }

    /// <summary>Whether the selected view, loaded or not, has this skin's shape.</summary>
    protected bool IsSelected(MonsterSkinData skin) =>
        skin.skinId == instantiatedMonsterSkinId && skin.monsterRaceId == instantiatedMonsterSkinRaceId;

    /// <summary>Selects the view for <see cref="copiedMonsterSkin"/>; null while it is being loaded.</summary>
    protected void Select(IMonsterView? view)
    {
        if (view != copiedMonsterView)
            TakeOffDisguise();
        copiedMonsterView = view;
        instantiatedMonsterSkinId = copiedMonsterSkin.skinId;
        instantiatedMonsterSkinRaceId = copiedMonsterSkin.monsterRaceId;
        view?.UpdateCustomization(copiedMonsterSkin);
    }

    /// <summary>A dark, hidden view that follows the monster. Null when it is no longer wanted by the time it is loaded.</summary>
    protected async Task<IMonsterView?> CreateView(MonsterSkinData skin, Func<bool> isStillWanted)
    {
        var view = await battleView!.CreateMonsterView(skin, mMonster.TeamNumber, startHidden: true);
        if (_isDestroyed || mMonster.IsDestroyed || !isStillWanted())
        {
            view.Destroy();
            return null;
        }
        view.Initialize(mMonster, skin);
        view.AddColorTint(Shade);
        view.HideSprite();
        return view;
    }

    /// <summary>An effect may hang on it.</summary>
    protected void DestroyView(IMonsterView? view)
    {
        if (view?.GetTransform() is { } item)
            fXController?.ReparentFX(item);
        view?.Destroy();
    }

    private void DisguiseIfCasting()
    {
        var isCasting = mMonster.CurrentStateTag == StateTags.CAST && IsSlotInUse;
        if (!isCasting || IsDisguised || copiedMonsterView == null || monsterView is not { } own)
            return;
        _replacedView = own;
        own.OnVisibilityChanged += OnOwnVisibilityChanged;
        OnOwnVisibilityChanged(!own.IsHidden);
        fXController?.PlaySkillFX(this, true, StateTags.CAST);
    }

    /// <summary>Effects hide and show the monster's own view, as when it digs. The disguise does that in its place.</summary>
    private void OnOwnVisibilityChanged(bool isVisible)
    {
        if (!isVisible)
        {
            copiedMonsterView!.HideSprite();
            return;
        }
        _replacedView!.HideSprite();
        copiedMonsterView!.ChangeToMainSprite();
    }

    private void TakeOffDisguise()
    {
        if (_replacedView is not { } own)
            return;
        _replacedView = null;
        own.OnVisibilityChanged -= OnOwnVisibilityChanged;
        if (copiedMonsterView!.IsHidden)
            return;
        own.ChangeToMainSprite();
        copiedMonsterView.HideSprite();
    }
}
