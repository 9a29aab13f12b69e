using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;

namespace MonsterFive;

/// <summary>The view of each team's monster.</summary>
public partial class BattleView
{
    /// <summary>A view and the animation that an effect plays on it, for copies of the view that move along.</summary>
    public Action<IMonsterView, string>? MonsterPlayedAnimationEvent;

    private readonly IMonsterView?[] _monsterViews = new IMonsterView?[TeamCount];

    /// <summary>Skin and race of each slot's view; null while one is being built.</summary>
    private readonly string?[] _curSkinIds = new string?[TeamCount];
    private readonly int[] _newestBuilds = new int[TeamCount];
    private readonly PictureUploads _uploads = new();

    /// <summary>The view of the monster's side, whichever monster it shows; null until it is built.</summary>
    public IMonsterView? GetMonsterView(MonsterController monster) => _monsterViews[monster.TeamNumber];

    /// <summary>Waits until the monster's side has a view. Null if the arena goes first.</summary>
    public async Task<IMonsterView?> AsyncGetMonsterView(MonsterController monster)
    {
        while (!IsDestroyed && GetMonsterView(monster) == null)
            await Wait.ForNextFrame();
        return IsDestroyed ? null : GetMonsterView(monster);
    }

    /// <summary>Shows a monster beside its body until its next step: all views of its slot, so that a disguise goes along.</summary>
    public void ShiftViews(MonsterController monster, Vector3 way)
    {
        var slot = mPivots[monster.TeamNumber].Children;
        for (var i = 0; i < slot.Count; i++)
        {
            if (slot[i].Active && slot[i].Get<MonsterView2D>() != null)
                slot[i].Position += way;
        }
    }

    /// <summary>The drawing of a monster, or of its disguise, that is to be seen. Null while it is hidden.</summary>
    public MonsterView2D? FindShownHalf(MonsterController monster)
    {
        var slot = mPivots[monster.TeamNumber].Children;
        for (var i = 0; i < slot.Count; i++)
        {
            if (slot[i].Active && slot[i].Get<MonsterView2D>() is { IsHidden: false } half)
                return half;
        }
        return null;
    }

    public void PlayMonsterAnimation(IMonsterView view, string animationName)
    {
        MonsterPlayedAnimationEvent?.Invoke(view, animationName);
        view.PlayAnimation(animationName);
    }

    /// <summary>
    /// A new view in a team's slot, for the caller to initialise and destroy. A skin that cannot be loaded shows as a placeholder.
    /// </summary>
    public async Task<IMonsterView> CreateMonsterView(MonsterSkinData skinData, int team, bool startHidden)
    {
        var frontLoad = MonsterAssets.LoadView(skinData, SpriteOrientation.FRONT);
        var backLoad = MonsterAssets.LoadView(skinData, SpriteOrientation.BACK);
        var front = await frontLoad ?? MonsterAssets.BuildPlaceholder();
        var back = await backLoad ?? MonsterAssets.BuildPlaceholder();
        var view = new SceneObject("monview").Add<MonsterView2D_AutoRotation>();
        view.Object.SetParent(mPivots[team], keepPlace: false);
        front.Object.SetParent(mPivots[team], keepPlace: false);
        back.Object.SetParent(mPivots[team], keepPlace: false);
        view.SetCamera(physicalCamera?.Object);
        view.SetViews(front, back);
        if (startHidden)
            view.HideSprite();
        return view;
    }

    /// <summary>Replaces the view of the monster's slot. If builds overlap, the one started last wins.</summary>
    /// <param name="callback">Runs in any case, also when this build was thrown away.</param>
    public async Task SpawnVisualsForMonsterAsync(MonsterController monster, bool startHidden, Action? callback = null)
    {
        var team = monster.TeamNumber;
        var build = ++_newestBuilds[team];
        try
        {
            var skin = ResolveSkin(monster);
            var skinKey = GetSkinKey(skin);
            SetAsideView(team);
            var view = (MonsterView2D_AutoRotation)await CreateMonsterView(skin, team, startHidden);
            if (IsDestroyed || monster.IsDestroyed || _battle == null)
            {
                view.Destroy();
            }
            else if (build != _newestBuilds[team])
            {
                view.Destroy();
                // The callback relies on a view being there.
                await AsyncGetMonsterView(monster);
            }
            else
            {
                Install(view, monster, startHidden);
                _curSkinIds[team] = skinKey;
            }
        }
        finally
        {
            callback?.Invoke();
        }
    }

    private static string GetSkinKey(MonsterSkinData skin) => $"{skin.skinId}_{skin.monsterRaceId}";

    private static MonsterSkinData ResolveSkin(MonsterController monster) =>
        GameDataManager.Instance.FitSkinToRace(monster.Data.MonsterSkinDataActive, monster.Data.monsterRaceID);

    private static void OnMonsterVisibilityChanged(bool visible)
    {
        if (visible)
            ReframeCamera();
    }

    /// <summary>Readies the drawings of the monsters on the bench. The server keeps the other side's bench to itself.</summary>
    private async Task PreloadOwnTeam()
    {
        var loads =
            from monster in BattleUtils.GetLocalPlayer()?.MonsterTeam?.Monsters ?? []
            where monster != null
            let skin = new MonsterSkinData(monster.monsterRaceID, monster.MonsterSkinDataActive.skinId)
            where FindSkin(skin) != null
            select MonsterAssets.LoadView(skin, SpriteOrientation.BACK);
        var views = await Task.WhenAll(loads);
        foreach (var picture in views.OfType<MonsterView2D>().SelectMany(view => view.MainDrawing.Pictures))
            _uploads.Add(picture);
    }

    private void OnMonsterSpawn(MonsterController monster)
    {
        var skin = ResolveSkin(monster);
        if (_curSkinIds[monster.TeamNumber] == GetSkinKey(skin))
            GetMonsterView(monster)?.UpdateCustomization(skin);
        else
            SpawnVisualsForMonsterAsync(monster, startHidden: false).Forget();
    }

    /// <summary>The old view stays the slot's, unseen, until the new one is there.</summary>
    private void SetAsideView(int team)
    {
        _curSkinIds[team] = null;
        TakeEffectsOffView(team);
        _monsterViews[team]?.SetActive(false);
    }

    private void TakeEffectsOffView(int team)
    {
        if (_monsterViews[team]?.GetTransform() is { } item)
            mFXControllers[team].ReparentFX(item);
    }

    private void Install(MonsterView2D_AutoRotation view, MonsterController monster, bool startHidden)
    {
        var team = monster.TeamNumber;
        // Effects that began while the new view was being built hang on the old one.
        TakeEffectsOffView(team);
        _monsterViews[team]?.Destroy();
        _monsterViews[team] = view;
        mCameraPivots[team].monster = view;
        mFXControllers[team].Initialize(monster);
        mFXControllers[team].PreInstantiateVFX();
        ReframeCamera();
        view.Initialize(monster, null);
        view.OnVisibilityChanged += OnMonsterVisibilityChanged;
        if (startHidden)
            view.AutoShowOnMonsterSpawn();
        else
            view.ShowSprite();
        mFXControllers[team].OnViewReplaced();
    }
}
