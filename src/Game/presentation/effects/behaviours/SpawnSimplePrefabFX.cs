using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows one pooled object at the caster, the target or on the field for as long as it runs.</summary>
public class SpawnSimplePrefabFX : BaseFX
{
    private const float MaxMonsterScale = 1.5f;

    public AssetReference prefabRef = new(null);

    /// <summary>Seconds of the effect's own time before the object shows. Below 0 it never does.</summary>
    public float delay;

    /// <summary>The object follows its monster. Otherwise it is placed once and left on the field.</summary>
    public bool attachToMonsterTransform;

    /// <summary>The first of these three that is set applies. The centre is the default.</summary>
    public bool setOriginAtMonsterSpriteCenter;
    public bool setOriginAtMonsterSpriteOrigin;
    public bool setOriginAtMonsterEntityOrigin;

    /// <summary>The object stays behind when the caster enters any state but MOVE.</summary>
    public bool detachWhenMonsterEndsMove;

    /// <summary>Along the axes of the monster's view, where there is one.</summary>
    public Vector3 positionOffset;

    /// <summary>Units towards the camera.</summary>
    public float depthOffsetRelativeToCamera;
    public bool scaleWithMonster;

    /// <summary>The object stands at the height <see cref="groundOffset"/>.</summary>
    public bool snapToGround;

    /// <summary>Counts for <see cref="applyBoundsSizeAsScale"/> only.</summary>
    public float scalemultiplier = 1;
    public bool applyBoundsSizeAsScale;
    public float groundOffset;

    /// <summary>The object, a <see cref="UIObject"/>, fills the screen behind the HUD.</summary>
    public bool ParentToCanvas;
    public AnchorType anchor;
    public VisibilityType visibility;

    /// <summary>None outside a use, and where the effect is not to be seen.</summary>
    protected SceneObject? mInstancedGO;

    private Vector3 _originalPosition;
    private Vector3 _originalScale;
    private bool _locatePrefabOnUpdate;
    private float _delayTimer;
    private (IMonsterView? Caster, IMonsterView? Target) _connectedViews;

    public enum AnchorType
    {
        CASTER,
        TARGET,
        FIELD,
    }

    public enum VisibilityType
    {
        ALL,

        /// <summary>Only the bearer's own player sees it.</summary>
        ONLY_TARGET,
    }

    private IMonsterView? AnchorView => anchor switch
    {
        AnchorType.CASTER => CasterMonsterView,
        AnchorType.TARGET => TargetMonsterView,
        _ => null,
    };

    /// <summary>Puts the object where it belongs by now, if it follows anything.</summary>
    public void LocatePrefab()
    {
        if (!TakeCustomPosition() && attachToMonsterTransform)
            PositionVFX();
    }

    /// <summary>Puts the object at its anchor. While that monster has no view, the object stays where it is.</summary>
    public void PositionVFX()
    {
        if (mInstancedGO is not { } item)
            return;
        var position = positionOffset;
        if (anchor != AnchorType.FIELD)
        {
            if (AnchorView is not { } view || view.GetTransform() is not { ActiveInHierarchy: true } body)
                return;
            position = GetOrigin(view, body, out var turnedLike) + body.ToWorldVector(positionOffset);
            item.Rotation = turnedLike.Rotation;
        }
        if (BattleView.physicalCamera is { Object: var camera })
            position += MathX.Normalize(camera.Position - position) * depthOffsetRelativeToCamera;
        item.Position = snapToGround ? position with { Y = groundOffset } : position;
    }

    protected override void CustomStart()
    {
        mInstancedGO = null;
        if (visibility == VisibilityType.ONLY_TARGET && BattleUtils.GetLocalMonster() != mCasterMonsterController)
            return;
        var pool = anchor == AnchorType.TARGET ? mBattleView?.GetFXController(mTargetMonsterController!) : mFxController;
        if (FindParent() is not { } parent || pool?.GetPooledPrefab(prefabRef, autoEnable: false) is not { } item)
            return;
        mInstancedGO = item;
        _locatePrefabOnUpdate = true;
        _delayTimer = 0;
        Place(item, parent);
        Scale(item);
        ConnectViews(item);
        mAnimators.AddRange(item.GetAllInChildren<Animator>(includeInactive: true));
        mParticleSystems.AddRange(item.GetAllInChildren<ParticleSystem>(includeInactive: true));
        item.Active = delay == 0;
        if (ParentToCanvas)
            StretchOverCanvas(item);
        _originalPosition = item.Position;
        OnPrefabSpawned();
    }

    /// <summary>The object is placed and scaled, and shows unless it is delayed.</summary>
    protected virtual void OnPrefabSpawned() { }

    protected override void CustomLateUpdate(float dt)
    {
        if (mInstancedGO.IsNullOrDestroyed())
            return;
        if (delay > 0 && _delayTimer <= delay)
        {
            _delayTimer += dt;
            mInstancedGO.Active = _delayTimer > delay;
        }
        if (_locatePrefabOnUpdate)
            LocatePrefab();
        ConnectViews(mInstancedGO);
    }

    protected override void CustomMonsterStateChanged(StateTags newState)
    {
        if (mInstancedGO == null || newState == StateTags.MOVE || !detachWhenMonsterEndsMove)
            return;
        mInstancedGO.SetParent(mBattleView?.FXHolder);
        _locatePrefabOnUpdate = false;
    }

    protected override void CustomStop()
    {
        if (mInstancedGO is not { } item)
            return;
        // Forgotten at once: by a second stop the object may serve another effect.
        mInstancedGO = null;
        _connectedViews = default;
        Release(item, _originalScale);
    }

    /// <summary>Gives the object back to its pool. Hiding it also rewinds its animators.</summary>
    protected virtual void Release(SceneObject item, Vector3 originalScale)
    {
        FXController.ReturnToPool(item);
        item.Position = _originalPosition;
        item.LocalScale = originalScale;
    }

    private static void StretchOverCanvas(SceneObject item)
    {
        if (Scenes.FindByName("Canvas") is not { } canvas)
            return;
        item.SetParent(canvas, keepPlace: false);
        item.LocalRotation = Quaternion.Identity;
        item.LocalScale = Vector3.One;
        item.SiblingIndex = 0;
        (item as UIObject)?.Put(Engine.Place.Fill);
    }

    private SceneObject? FindParent()
    {
        if (anchor == AnchorType.FIELD)
            return mBattleView?.FXHolder;
        return attachToMonsterTransform ? AnchorView?.GetTransform() : AnchorView?.GetOriginTransform();
    }

    private void Place(SceneObject item, SceneObject parent)
    {
        item.SetParent(parent, keepPlace: false);
        item.LocalPosition = Vector3.Zero;
        item.LocalRotation = Quaternion.Identity;
        if (!attachToMonsterTransform)
            item.SetParent(mBattleView?.FXHolder);
        if (!TakeCustomPosition())
            PositionVFX();
    }

    /// <summary>Gives an <see cref="IConnectedPrefab"/> the two views, unless it has them.</summary>
    private void ConnectViews(SceneObject item)
    {
        var views = (CasterMonsterView, TargetMonsterView);
        if (views == _connectedViews)
            return;
        _connectedViews = views;
        if (CasterMonsterView?.GetTransform() is { } origin && TargetMonsterView?.GetTransform() is { } target)
            item.Get<IConnectedPrefab>()?.Initialize(origin, target);
    }

    private bool TakeCustomPosition()
    {
        if (m_fx_customData is not { ApplyCustomPosition: true })
            return false;
        mInstancedGO?.Position = m_fx_customData.CustomPosition;
        return true;
    }

    private Vector3 GetOrigin(IMonsterView view, SceneObject body, out SceneObject turnedLike)
    {
        turnedLike = body;
        if (setOriginAtMonsterSpriteCenter)
            return view.GetWorldSpaceCenter();
        if (setOriginAtMonsterSpriteOrigin)
        {
            // A fallen monster's drawing lies beside its place.
            var isLying = view.GetMonster() is { CurrentStateTag: StateTags.DEAD };
            return isLying ? body.Position : (view.GetSpriteTransform() ?? body).Position;
        }
        if (!setOriginAtMonsterEntityOrigin)
            return view.GetWorldSpaceCenter();
        turnedLike = view.GetOriginTransform() ?? body;
        return turnedLike.Position;
    }

    private void Scale(SceneObject item)
    {
        _originalScale = item.LocalScale;
        if (scaleWithMonster && CasterMonsterView?.GetTransform() is { LocalScale.X: var monsterScale })
            item.LocalScale *= monsterScale > 1 ? MathX.Lerp(1, MaxMonsterScale, monsterScale / 2) : monsterScale;
        if (!applyBoundsSizeAsScale)
            return;
        var bounds = AnchorView?.GetBounds() ?? Vector3.One;
        if (bounds.Z == 0)
            bounds.Z = 1;
        item.LocalScale = new(bounds.Length() * scalemultiplier / 2);
    }
}
