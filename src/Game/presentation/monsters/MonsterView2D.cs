using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One side of a monster: a recoloured, animated drawing with its shadow. This file holds its life and its place.</summary>
public partial class MonsterView2D(Animator animator, SpriteRenderer spriteRenderer, SpriteRenderer shadowSpriteRenderer)
    : MonsterStateMachineBehaviour, IMonsterView
{
    /// <summary>Both cameras look along the arena, so a monster straight before its opponent would hide it, or be hidden.</summary>
    private const float FlankDistance = 1.7f;

    /// <summary>Units from its home at which a monster begins to veer to its left, and at which it is fully there.</summary>
    private const float FlankStart = 3;
    private const float FlankEnd = 12;

    /// <summary>Seconds before its successor comes at which a fallen monster begins to fade, and has faded whatever the delay.</summary>
    private const float FadeStart = 0.25f;
    private const float FadeEnd = 0.05f;

    /// <summary>Seconds in which a monster that was out of sight appears.</summary>
    private const float AppearTime = 0.1f;

    private float _scaleFactor = 1;
    private Vector3 _originalScale = Vector3.One;
    private float _presence = 1;

    /// <summary>The view follows its monster and has all its drawings.</summary>
    public event Action? OnInitializedEvent;

    public void Initialize(MonsterController monster, MonsterSkinData? customMonsterSkinData)
    {
        monster.EventDamageReceived += OnDamageReceived;
        monster.OnJumpStartedEvent += OnJumpStarted;
        monster.OnJumpEndedEvent += OnJumpEnded;
        Listen(AnimationEvents.OnAnimationEventProduced, OnAnimationEvent);
        UpdateCustomization(customMonsterSkinData ?? monster.Data.MonsterSkinDataActive);
        Initialize(monster);
        SetAnimationSpeed(1);
        StandAtEntity(monster);
        FinishInitializing().Forget();
    }

    public SceneObject? GetSceneObject() => IsDestroyed ? null : Object;

    public MonsterController? GetMonster() => Monster;

    public SceneObject GetTransform() => Object;

    public SceneObject GetSpriteTransform() => spriteRenderer.Object;

    public SceneObject? GetOriginTransform() => Object.Parent;

    public Vector3 GetLocalSpaceCenter() => IsDestroyed ? Vector3.Zero : spriteRenderer.Sprite?.Bounds.Centre ?? Vector3.Zero;

    public Vector3 GetWorldSpaceCenter() => spriteRenderer.Bounds.Centre;

    public Vector3 GetCenterAtOrigin() => spriteRenderer.Object.InverseTransformPointUnscaled(GetWorldSpaceCenter());

    public Vector3 GetBounds() => spriteRenderer.Bounds.Size;

    public float GetScaleFactor() => _scaleFactor;

    public void ScaleAbsolute(float scaleFactor)
    {
        _scaleFactor = scaleFactor;
        Object.LocalScale = _originalScale * scaleFactor;
    }

    public void ResetScale() => ScaleAbsolute(1);

    public void SetActive(bool how) => Object.Active = how;

    public new void Destroy() => Object.Destroy();

    protected override void OnWake()
    {
        _originalScale = Object.LocalScale;
        _isShadowSpriteEnabledAtStart = shadowSpriteRenderer.Enabled;
    }

    protected override void OnStep()
    {
        if (Monster == null)
            return;
        StandAtEntity(Monster);
        if (Monster.CurrentStateTag == StateTags.SPAWN)
            BattleView.ReframeCamera();
        UpdateAnimatorSpeed();
    }

    protected override void OnDestroy()
    {
        CustomOnDestroy();
        if (Monster != null)
        {
            Monster.EventDamageReceived -= OnDamageReceived;
            Monster.OnJumpStartedEvent -= OnJumpStarted;
            Monster.OnJumpEndedEvent -= OnJumpEnded;
        }
        OnVisibilityChanged = null;
        ReleaseSecondarySprites();
    }

    /// <summary>How much is to be seen of it: a fallen one fades before its successor comes, but the last of a team stays.</summary>
    private static float GetPresence(MonsterController monster)
    {
        if (monster is not { CurrentState: Dead fall, OwnerPlayer.MonstersAlive: > 0 })
            return 1;
        return MathX.InverseLerp(FadeEnd, FadeStart, fall.Timer);
    }

    private async Task FinishInitializing()
    {
        if (await LoadSecondarySprites())
            OnInitializedEvent?.Invoke();
    }

    /// <summary>A place that is not a number leaves the view where it was.</summary>
    private void StandAtEntity(MonsterController monster)
    {
        var feet = monster.GetEntityPosition() - Vector3.UnitY * monster.GetEntityHeight() / 2;
        if (!float.IsFinite(feet.LengthSquared()))
            return;
        var advance = Vector3.Dot(feet - monster.InitialPosition, Object.Forward);
        Object.Position = feet - Object.Right * FlankDistance * MathX.InverseLerp(FlankStart, FlankEnd, advance);
        ShowPresence(Arena.GetPresence(Object.Position) * GetPresence(monster));
    }

    private void ShowPresence(float presence)
    {
        presence = Math.Min(presence, _presence + Clock.FrameTime / AppearTime);
        if (presence == _presence)
            return;
        _presence = presence;
        Alpha(presence);
        shadowSpriteRenderer.Color = Color.White.WithAlpha(presence);
    }
}
