using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The trainer's avatar: a skeleton that is dressed from wearables.</summary>
public partial class TrainerView3D : Component
{
    public Animator animator;
    public SkinnedMeshRenderer referenceSkinnedMeshRenderer;
    public SceneObject rigRoot;
    public SceneObject faceTransform;

    private readonly Dictionary<string, TrainerVisualDef> _equippedVisuals = [];
    private readonly Dictionary<TrainerVisualDef, SceneObject> _equippedVisualsGOs = [];
    private readonly TaskCompletionSource _definitionsLoaded = new();
    private TrainerOutfitData _trainerOutfitData = new();
    private TrainerSkinData _trainerSkinData = new();
    private Dictionary<string, SceneObject> _referenceBoneMap = [];
    private List<TrainerVisualDef> _trainerVisualDefs = [];
    private TrainerDefaults? _trainerDefaults;
    private UIObject? _debugPanel;
    private int _newestRun;

    /// <summary>The latest change of clothes. The next one waits for it, so that they end in order.</summary>
    private Task? _lastChange;

    public Animator FaceAnimator => faceTransform.Get<Animator>()!;

    public IReadOnlyCollection<string> EquippedIds => _equippedVisuals.Keys;

    private IEnumerable<TrainerVisual> Visuals =>
        _equippedVisualsGOs.Values.Select(item => item.Get<TrainerVisual>()).OfType<TrainerVisual>();

    /// <summary>Changes everything it wears, as soon as all of it is loaded. If calls overlap, the last one wins.</summary>
    public void Initialize(TrainerSkinData trainerSkinData, TrainerOutfitData trainerOutfitData)
    {
        _trainerSkinData = trainerSkinData;
        _trainerOutfitData = trainerOutfitData;
        referenceSkinnedMeshRenderer.Enabled = false;
        _lastChange = Dress(++_newestRun);
        _lastChange.Forget();
    }

    public Task EquipVisual(string visualId) => _lastChange = LoadAndEquip(visualId);

    /// <summary>At once, unless earlier changes are still being loaded.</summary>
    public void UnequipVisual(string visualId)
    {
        if (_lastChange is { IsCompleted: false })
            _lastChange = WaitAndTakeOff(visualId);
        else
            TakeOff(visualId);
    }

    internal Task EquipVisual(TrainerVisualDef visualDef, Template? template)
    {
        if (template == null)
            Log.Error("Failed to load prefab for visualDef {0}", visualDef.Id);
        else if (_equippedVisuals.ContainsKey(visualDef.Id))
            Log.Info("EquipVisual - already equipped");
        else
            PutOn(visualDef, template.Make());
        return Task.CompletedTask;
    }

    /// <summary>Leaves hidden what it hid, until the occlusion is refreshed.</summary>
    internal void UnequipVisual(TrainerVisualDef visualDef)
    {
        UndoOptimize();
        foreach (var visual in Visuals)
            visual.RemoveOccludingVisual(visualDef);
        _equippedVisuals.Remove(visualDef.Id);
        if (_equippedVisualsGOs.Remove(visualDef, out var item))
            item.Destroy();
    }

    protected override void OnWake()
    {
        _referenceBoneMap = BoneSetter.GetBoneMap(referenceSkinnedMeshRenderer);
        _referenceBoneMap["Armature"] = rigRoot;
        ReadBoneScales();
        Initialize(_trainerSkinData, _trainerOutfitData);
        LoadDefinitions().Forget();
    }

    protected override void OnEnable()
    {
        if (GameConfig.ENABLE_CONSOLE == 0)
            return;
        var place = Place.At(40, 40, TrainerDebugPanel.Width, TrainerDebugPanel.Height);
        _debugPanel = TrainerDebugPanel.Build(this, place).With(new Canvas());
        Scenes.Add(_debugPanel);
    }

    protected override void OnDisable()
    {
        _debugPanel?.Destroy();
        _debugPanel = null;
    }

    protected override void OnDestroy() => UndoOptimize();

    private async Task LoadDefinitions()
    {
        if (GameDataManager.Instance is { TrainerVisualDefs: not null } store)
        {
            _trainerVisualDefs = store.TrainerVisualDefs;
            _trainerDefaults = store.TrainerDefaults;
        }
        else
        {
            _trainerVisualDefs = [.. await Assets.LoadAll<TrainerVisualDef>(TrainerAssets.Label) ?? []];
            _trainerDefaults = await Assets.Load<TrainerDefaults>("trainerDefaults");
        }
        _definitionsLoaded.SetResult();
    }

    /// <summary>Waits for the definitions and for all earlier changes; their errors are their callers' concern.</summary>
    private Task WaitForTurn() => Task.WhenAny(_lastChange ?? _definitionsLoaded.Task);

    private async Task LoadAndEquip(string visualId)
    {
        await WaitForTurn();
        if (FindDefinition(visualId) is not { } visualDef)
            return;
        var template = await visualDef.template.LoadAssetAsyncIfValid<Template>();
        if (!IsDestroyed)
            await EquipVisual(visualDef, template);
    }

    private async Task WaitAndTakeOff(string visualId)
    {
        await WaitForTurn();
        if (!IsDestroyed)
            TakeOff(visualId);
    }

    private void TakeOff(string visualId)
    {
        if (!_equippedVisuals.TryGetValue(visualId, out var visualDef))
        {
            Log.Info("UnequipVisual - not equipped");
            return;
        }
        UnequipVisual(visualDef);
        RefreshOcclusion();
    }

    private async Task Dress(int run)
    {
        await WaitForTurn();
        if (run != _newestRun)
            return;
        var isMale = _trainerSkinData.gender == Gender.MALE;
        if (!_trainerSkinData.IsValid() && _trainerDefaults != null)
            _trainerSkinData = isMale ? _trainerDefaults.DefaultMale : _trainerDefaults.DefaultFemale;
        var look = _trainerSkinData;
        var bodyId = isMale ? "Male_Body" : "Female_Body";
        string[] ids = [bodyId, look.headId, look.eyesId, look.eyebrowsId, .. _trainerOutfitData.equippedClothes];
        var visualDefs = ids.Select(FindDefinition).OfType<TrainerVisualDef>().ToList();
        var templates = await Task.WhenAll(visualDefs.Select(visualDef => visualDef.template.LoadAssetAsyncIfValid<Template>().Task));
        if (run != _newestRun || IsDestroyed)
            return;
        foreach (var worn in _equippedVisuals.Values.ToList())
            UnequipVisual(worn);
        foreach (var (visualDef, template) in visualDefs.Zip(templates))
            await EquipVisual(visualDef, template);
    }

    private TrainerVisualDef? FindDefinition(string visualId)
    {
        var found = _trainerVisualDefs.Find(visualDef => visualDef.Id == visualId && visualDef.gender == _trainerSkinData.gender);
        if (found == null)
            Log.Error("visualId {0}  def for gender {1} couldn't be found", visualId, _trainerSkinData.gender);
        return found;
    }

    private void PutOn(TrainerVisualDef visualDef, SceneObject item)
    {
        UndoOptimize();
        foreach (var displaced in _equippedVisuals.Values.Where(Competes).ToList())
            UnequipVisual(displaced);
        foreach (var renderer in item.GetAllInChildren<Renderer>(includeInactive: true))
            renderer.Object.Layer = Object.Layer;
        item.LocalPosition = Vector3.Zero;
        item.Get<TrainerVisual>()?.RemapBones(_referenceBoneMap);
        if (visualDef.occupiedSlots is VisualSlots.EYES or VisualSlots.EYEBROWS)
            AttachToFace(item.Named(visualDef.occupiedSlots == VisualSlots.EYES ? "Eyes" : "Eyebrows"));
        else
            item.SetParent(Object, keepPlace: false);
        if (item.Get<Animator>() is { } follower)
            FollowBody(follower);
        AddOcclusion(visualDef, item.Get<TrainerVisual>());
        _equippedVisuals[visualDef.Id] = visualDef;
        _equippedVisualsGOs[visualDef] = item;
        RefreshOcclusion();

        bool Competes(TrainerVisualDef worn) => worn.layer == visualDef.layer && (worn.occupiedSlots & visualDef.occupiedSlots) != 0;
    }

    private void AttachToFace(SceneObject item)
    {
        item.LocalRotation = Quaternion.Identity;
        item.LocalScale = Vector3.One;
        item.SetParent(faceTransform, keepPlace: false);
        ApplyFacialAgeScale();
        var (state, position) = FaceAnimator.GetState();
        FaceAnimator.Rebind();
        FaceAnimator.Play(state, 0, position);
    }

    private void FollowBody(Animator follower)
    {
        var (state, position) = animator.GetState();
        follower.Controller = animator.Controller;
        follower.Play(state, 0, position);
    }

    private void AddOcclusion(TrainerVisualDef visualDef, TrainerVisual? visual)
    {
        foreach (var (worn, item) in _equippedVisualsGOs)
        {
            if (worn.layer < visualDef.layer)
                item.Get<TrainerVisual>()?.AddOccludingVisual(visualDef);
            else if (worn.layer > visualDef.layer)
                visual?.AddOccludingVisual(worn);
        }
    }

    private void RefreshOcclusion()
    {
        foreach (var visual in Visuals)
            visual.ReApplyOcclusion();
    }
}
