/*
 * Stands in for two IMonsterView halves and lets the camera decide which is seen. SetViews has to
 * come first, since the other calls are passed on to the halves. Initialize then binds both to the
 * monster and hides them until ShowSprite runs, directly or through AutoShowOnMonsterSpawn. From
 * then on OnCamera leads to UpdateRotation, which picks the half and mirrors it. Skin, tint, scale
 * and animation go to both halves, so that the other one is up to date when the camera turns,
 * while position and size are read from ActiveView.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A monster in battle: holds its front and its back view, shows the one that the camera looks at, and mirrors it so that it
/// faces the opponent. The holder and both halves are siblings under the pivot of the team's slot.
/// </summary>
public class MonsterView2D_AutoRotation : Component, IMonsterView
{
    /// <summary>
    /// Keyed by the id that AddColorTint hands out, because each half makes an id of its own for
    /// the same tint.
    /// </summary>
    private readonly Dictionary<Guid, ColorGUID> _colors = [];
    private IMonsterView _frontView;
    private IMonsterView _backView;
    private SceneObject? _camera;

    public enum Orientation
    {
        BACK,
        FRONT,
    }

    public event Action<bool>? OnVisibilityChanged;

    /// <summary>The half that faces the camera; null once the view is destroyed.</summary>
    public IMonsterView? ActiveView { get; private set; }

    /// <summary>
    /// While this is set UpdateRotation does nothing, so a turning camera cannot bring a hidden
    /// monster back.
    /// </summary>
    public bool IsHidden { get; private set; }

    public Material Material => (ActiveView ?? _frontView).Material;

    /// <summary>
    /// Matters for the first choice in SetViews. Once the view is shown, UpdateRotation puts the
    /// battle camera in its place.
    /// </summary>
    public void SetCamera(SceneObject? cam) => _camera = cam;

    /// <summary>
    /// Without a camera the back half is chosen first. ActiveView must be set before
    /// UpdateRotation, which returns while it is null.
    /// </summary>
    public void SetViews(IMonsterView front, IMonsterView back)
    {
        _frontView = front;
        _backView = back;
        ActiveView = GetOrientation() == Orientation.FRONT ? front : back;
        UpdateRotation();
    }

    /// <summary>Shows the view as soon as its monster has come onto the field.</summary>
    public void AutoShowOnMonsterSpawn()
    {
        // Once subscribed, ShowOnSpawn stays so until OnDestroy. A monster already past INIT, or
        // none at all, leads to showing the view at once.
        if (GetMonster() is { CurrentStateTag: StateTags.INIT } monster)
            monster.OnStateChangedEvent += ShowOnSpawn;
        else
            ShowSprite();
    }

    /// <summary>The view is hidden afterwards.</summary>
    public void Initialize(MonsterController monster, MonsterSkinData? customMonsterSkinData)
    {
        _frontView.Initialize(monster, customMonsterSkinData);
        _backView.Initialize(monster, customMonsterSkinData);
        HideSprite();
    }

    public void UpdateCustomization(MonsterSkinData skinData)
    {
        _frontView.UpdateCustomization(skinData);
        _backView.UpdateCustomization(skinData);
    }

    public void RemoveShadow()
    {
        _frontView.RemoveShadow();
        _backView.RemoveShadow();
    }

    public SceneObject? GetSceneObject() => ActiveView?.GetSceneObject();

    public MonsterController? GetMonster() => ActiveView?.GetMonster();

    public SceneObject? GetTransform() => ActiveView?.GetTransform();

    public SceneObject? GetSpriteTransform() => ActiveView?.GetSpriteTransform();

    /// <summary>
    /// The holder's own parent, which the halves share as its siblings, so the answer does not
    /// depend on ActiveView.
    /// </summary>
    public SceneObject? GetOriginTransform() => Object.Parent;

    public Vector3 GetLocalSpaceCenter() => ActiveView?.GetLocalSpaceCenter() ?? Vector3.Zero;

    public Vector3 GetWorldSpaceCenter() => ActiveView?.GetWorldSpaceCenter() ?? Vector3.Zero;

    public Vector3 GetCenterAtOrigin() => ActiveView?.GetCenterAtOrigin() ?? Vector3.Zero;

    public Vector3 GetBounds() => ActiveView?.GetBounds() ?? Vector3.Zero;

    public float GetScaleFactor() => ActiveView?.GetScaleFactor() ?? 0;

    public float GetAnimationSpeed() => ActiveView?.GetAnimationSpeed() ?? 0;

    public Guid AddColorTint(Color color)
    {
        var id = Guid.NewGuid();
        _colors.Add(id, new(_frontView.AddColorTint(color), _backView.AddColorTint(color)));
        return id;
    }

    public void RemoveColorTint(Guid colorStackUID)
    {
        // An id that is unknown or already removed is ignored.
        if (!_colors.Remove(colorStackUID, out var pair))
            return;
        _frontView.RemoveColorTint(pair.FrontGUID);
        _backView.RemoveColorTint(pair.BackGUID);
    }

    public void Alpha(float alpha) => ActiveView?.Alpha(alpha);

    public void ScaleAbsolute(float scaleFactor)
    {
        // Compared before the halves change, since GetScaleFactor reads the active one and would
        // already return the new value. Going from 1 to 1.5 reframes the camera; setting 1.5 again
        // does not.
        var isChange = scaleFactor != GetScaleFactor();
        _frontView.ScaleAbsolute(scaleFactor);
        _backView.ScaleAbsolute(scaleFactor);
        if (isChange)
            BattleView.ReframeCamera();
    }

    public void ResetScale() => ScaleAbsolute(1);

    public void PlaySound(string soundName)
    {
        // One half alone plays it, or the sound would be heard twice.
        if (!IsHidden)
            ActiveView?.PlaySound(soundName);
    }

    public void PlayAnimation(string animationName)
    {
        _frontView.PlayAnimation(animationName);
        _backView.PlayAnimation(animationName);
    }

    public void SetAnimationSpeed(float speedMultiplier)
    {
        _frontView.SetAnimationSpeed(speedMultiplier);
        _backView.SetAnimationSpeed(speedMultiplier);
    }

    public void StopAnimation()
    {
        _frontView.StopAnimation();
        _backView.StopAnimation();
    }

    public void ResumeAnimation()
    {
        _frontView.ResumeAnimation();
        _backView.ResumeAnimation();
    }

    public void ChangeToMainSprite()
    {
        if (ActiveView == null)
            return;
        // Must be cleared before UpdateRotation, which would otherwise return early. This also
        // shows a hidden monster, but without raising OnVisibilityChanged.
        IsHidden = false;
        _frontView.ChangeToMainSprite();
        _backView.ChangeToMainSprite();
        UpdateRotation();
    }

    public void ChangeToSecondarySprite(string spriteName)
    {
        _backView.ChangeToSecondarySprite(spriteName);
        _frontView.ChangeToSecondarySprite(spriteName);
    }

    public bool IsUsingSprite(string spriteName) => _frontView.IsUsingSprite(spriteName) || _backView.IsUsingSprite(spriteName);

    public void SetOutline(OutlineFXParams parameters)
    {
        _frontView.SetOutline(parameters);
        _backView.SetOutline(parameters);
    }

    public void SetActive(bool how) => ActiveView?.SetActive(how);

    public void HideSprite()
    {
        IsHidden = true;
        _frontView.HideSprite();
        _backView.HideSprite();
        OnVisibilityChanged?.Invoke(false);
    }

    public void ShowSprite()
    {
        IsHidden = false;
        UpdateRotation();
        OnVisibilityChanged?.Invoke(true);
    }

    public new void Destroy() => Object.Destroy();

    protected override void OnCamera() => UpdateRotation();

    protected override void OnDestroy()
    {
        OnVisibilityChanged = null;
        if (ActiveView == null)
            return;
        // GetMonster asks ActiveView, so the handler has to be removed before that is cleared.
        // Removing one that was never added does nothing.
        if (GetMonster() is { } monster)
            monster.OnStateChangedEvent -= ShowOnSpawn;
        ActiveView = null;
        // The halves are siblings of this object, not children, and so do not go with it.
        _frontView.Destroy();
        _backView.Destroy();
    }

    private void ShowOnSpawn(StateTags newState, MonsterController monster)
    {
        if (newState == StateTags.SPAWN)
            ShowSprite();
    }

    private Orientation GetOrientation() =>
        _camera != null && new CameraSide(_camera, Object.Position, Object.Forward).IsFront ? Orientation.FRONT : Orientation.BACK;

    /// <summary>
    /// Runs for each OnCamera call and after changes of visibility. The other half is worked out
    /// only after TurnTo, which may have swapped ActiveView.
    /// </summary>
    private void UpdateRotation()
    {
        if (IsHidden || ActiveView == null)
            return;
        _camera = BattleView.physicalCamera?.Object;
        if (_camera != null)
            TurnTo(new CameraSide(_camera, ActiveView.GetSpriteTransform()!.Position, Object.Forward));
        var otherView = ActiveView == _frontView ? _backView : _frontView;
        ActiveView.ShowSprite();
        otherView.HideSprite();
    }

    /// <summary>
    /// If the side is neither front nor back, the half shown so far stays. The mirroring comes last
    /// because Material belongs to whichever half is active by then; x is -1 when flipped and 1
    /// otherwise.
    /// </summary>
    private void TurnTo(CameraSide side)
    {
        if (side.IsFront)
            ActiveView = _frontView;
        else if (side.IsBack)
            ActiveView = _backView;
        Material.Set("_Flip", new Vector4(side.IsFlipped ? -1 : 1, 1, 1, 1));
    }

    /// <summary>The ids of one tint in the two halves.</summary>
    private readonly record struct ColorGUID(Guid FrontGUID, Guid BackGUID);
}
