using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One monster, large and animated, for a menu screen: a camera of its own draws it into <see cref="Texture"/>.</summary>
public partial class MonsterViewRenderController : Component
{
    /// <summary>Degrees of room around the monster.</summary>
    public float fov_Offset;

    private readonly MonsterSkinData _currentMonsterSkinData = new();
    private SceneObject _monsterViewPivot;
    private Camera _camera;
    private Vector3 _initialCamPos;
    private GameDataUtils.SpriteOrientation _currentOrientation;
    private int _newestRequest;

    public IMonsterView? MonsterView { get; private set; }

    /// <summary>What the camera draws, for a raw image.</summary>
    public Texture Texture => _camera.Target!.Texture;

    public void Show() => _camera.Enabled = true;

    public void Hide()
    {
        _monsterViewPivot.Active = false;
        _camera.Enabled = false;
    }

    /// <summary>
    /// The former drawing stays until the new one has come. If calls overlap, the last one wins. A monster without a drawing shows as an
    /// egg.
    /// </summary>
    /// <returns>Whether it shows now. False if another call has come meanwhile.</returns>
    public async Task<bool> SetMonster(MonsterSkinData selectedSkinData, GameDataUtils.SpriteOrientation orientation)
    {
        var request = ++_newestRequest;
        var skin = new MonsterSkinData(selectedSkinData);
        GameDataUtils.UnloadAllSkinTemplates();
        _monsterViewPivot.Active = true;
        if (!ShowsDrawingOf(skin, orientation))
        {
            // A race without any skin is no error here, as it would be to LoadView.
            var view = GameDataUtils.FindSkin(skin) == null ? null : await MonsterAssets.LoadView(skin, orientation);
            if (request != _newestRequest || IsDestroyed)
                return false;
            Adopt(view ?? MonsterAssets.BuildPlaceholder());
        }
        MonsterView.UpdateCustomization(skin);
        _currentOrientation = orientation;
        _currentMonsterSkinData.Copy(skin);
        RecalculateFOV();
        return true;
    }

    /// <summary>Fits the camera to the monster.</summary>
    public void RecalculateFOV()
    {
        if (MonsterView?.GetTransform() is not { } feet)
            return;
        var eye = _camera.Object.Position with { Y = MonsterView.GetWorldSpaceCenter().Y };
        _camera.Object.Position = eye;
        var halfAngle = MathF.Atan(MonsterView.GetBounds().Y / 2 / Vector3.Distance(eye, feet.Position));
        _camera.FieldOfView = fov_Offset + 2 * float.RadiansToDegrees(halfAngle);
    }

    public void PlayMonsterViewSound(string soundName) => MonsterView?.PlaySound(soundName);

    public void AnimateMonster(string animationName) => MonsterView?.PlayAnimation(animationName);

    public void ResetCameraPos() => _camera.Object.LocalPosition = _initialCamPos;

    protected override void OnWake() => _initialCamPos = _camera.Object.LocalPosition;

    protected override void OnDestroy() => _camera.Target!.Dispose();

    [MemberNotNullWhen(true, nameof(MonsterView))]
    private bool ShowsDrawingOf(MonsterSkinData skin, GameDataUtils.SpriteOrientation orientation) =>
        MonsterView != null
        && orientation == _currentOrientation
        && skin.monsterRaceId == _currentMonsterSkinData.monsterRaceId
        && skin.skinId == _currentMonsterSkinData.skinId;

    [MemberNotNull(nameof(MonsterView))]
    private void Adopt(MonsterView2D view)
    {
        MonsterView?.Destroy();
        MonsterView = view;
        foreach (var part in view.Object.Children)
            part.Layer = Layer;
        view.MakeFlat();
        view.Object.SetParent(_monsterViewPivot, keepPlace: false);
    }
}
