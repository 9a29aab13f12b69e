using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The avatar's and the wearables' templates and definitions. The model is read when the first template is wanted.</summary>
public static class TrainerAssets
{
    public const string Label = "trainerVisuals";
    public const string Avatar = "Trainer/Avatar";

    private static readonly Lazy<Task<Model>> Source = new(() => Model.Read("Assets/Trainer/trainer.glb"));

    public static TrainerWardrobe Wardrobe => Assets.Get<TrainerWardrobe>("Trainer/wardrobe") ?? new();

    public static void Register()
    {
        Assets.RegisterTemplate(Avatar, Source, BuildAvatar);
        foreach (var wearable in Wardrobe.wearables)
        {
            var address = "Trainer/Wearables/" + wearable.Id;
            Assets.RegisterTemplate(address, Source, model => BuildWearable(model, wearable));
            foreach (var gender in Enum.GetValues<Gender>())
                Assets.Register($"Trainer/{gender}/{wearable.Id}", () => Define(wearable, gender, address), Label);
        }
    }

    private static TrainerVisualDef Define(TrainerWardrobe.Wearable wearable, Gender gender, string address) => new()
    {
        Id = wearable.Id,
        gender = gender,
        layer = wearable.layer,
        template = new(address),
        occupiedSlots = wearable.occupiedSlots,
        occludedDivisions = wearable.occludedDivisions,
    };

    private static SceneObject BuildAvatar(Model model)
    {
        var avatar = model.Make("Trainer");
        var face = avatar.FindInChildren("Face")!.With(new Animator(TrainerClips.Face));
        return avatar.With(new TrainerView3D
        {
            adultBoneScaleSet = Wardrobe.adult,
            kidBoneScaleSet = Wardrobe.kid,
            animator = avatar.Add(new Animator(TrainerClips.Body)),
            referenceSkinnedMeshRenderer = avatar.FindInChildren("Reference")!.Get<SkinnedMeshRenderer>()!,
            rigRoot = avatar.Find("Armature")!,
            combinedMaterial = new("Toon"),
            faceTransform = face,
        });
    }

    private static SceneObject BuildWearable(Model model, TrainerWardrobe.Wearable wearable)
    {
        var item = model.Make(wearable.Id);
        var visual = item.Add(new TrainerVisual
        {
            optimizationMaterial = new("Toon"),
            renderersToOptimize = item.GetAllInChildren<Renderer>(includeInactive: true),
        });
        foreach (var renderer in visual.renderersToOptimize.OfType<SkinnedMeshRenderer>())
        {
            if (Enum.TryParse<BodyDivisions>(renderer.Object.Name, out var division))
                visual.renderersThatCanBeOccluded.Add(new() { division = division, renderer = renderer });
        }
        if (wearable.overlay != null && Assets.Get<Texture>("Trainer/Overlays/" + wearable.overlay) is { } overlay)
            visual.overlayTextures.Add(new() { layer = wearable.layer, texture = overlay });
        if (item.FindInChildren("Skin")?.Get<Renderer>() is { } skin)
        {
            skin.Material = skin.Material.Clone();
            skin.Object.Add(new ReceiveOverlayTextures { targetMaterial = skin.Material });
        }
        return item;
    }
}
