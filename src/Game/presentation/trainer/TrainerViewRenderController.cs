using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One trainer for a screen: a camera of its own draws the avatar into <see cref="Texture"/>.</summary>
public partial class TrainerViewRenderController : Component
{
    public List<string> bodyNames = [];
    public List<string> hairNames = [];
    public List<string> faceNames = [];
    public int selectedBody;
    public int selectedHair;
    public int selectedFace;
    public Template trainerBaseTemplate;

    private SceneObject _trainerViewPivot;
    private Camera _camera;

    /// <summary>None until it is first shown.</summary>
    public TrainerView3D? TrainerView { get; private set; }

    /// <summary>What the camera draws, for a raw image. Fade that, never the renderers: their colours carry the ink's data.</summary>
    public Texture Texture => _camera.Target!.Texture;

    /// <summary>The keys B, H and F step through the names.</summary>
    public bool HasDebugKeys { get; set; } = GameConfig.ENABLE_CONSOLE != 0;

    public void Show()
    {
        _camera.Enabled = true;
        _trainerViewPivot.Active = true;
        if (TrainerView != null)
            return;
        var avatar = trainerBaseTemplate.Make();
        avatar.Layer = _trainerViewPivot.Layer;
        avatar.SetParent(_trainerViewPivot, keepPlace: false);
        TrainerView = avatar.Get<TrainerView3D>();
    }

    public void Hide() => _trainerViewPivot.Active = false;

    /// <summary>Starts to dress the avatar and does not wait for it. Fails before the first <see cref="Show"/>.</summary>
    public Task SetTrainer(TrainerSkinData trainerSkinData, TrainerOutfitData trainerOutfitData)
    {
        if (TrainerView == null)
            return Task.FromException(new InvalidOperationException("The preview has no avatar before it is shown."));
        TrainerView.Initialize(trainerSkinData, trainerOutfitData);
        return Task.CompletedTask;
    }

    protected override void OnStep()
    {
        if (!HasDebugKeys)
            return;
        Cycle(Key.B, bodyNames, ref selectedBody);
        Cycle(Key.H, hairNames, ref selectedHair);
        Cycle(Key.F, faceNames, ref selectedFace);
    }

    protected override void OnDestroy() => _camera.Target!.Dispose();

    private void Cycle(Key key, List<string> names, ref int selected)
    {
        if (names.Count == 0 || !Keyboard.WasPressed(key))
            return;
        selected = (selected + 1) % names.Count;
        if (TrainerView == null)
            Show();
    }
}
