using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Puts what is made from a monster's drawings under the addresses that skins name.</summary>
public static class MonsterAssets
{
    private const string Drawings = "Art/Monsters/";
    private const string Sounds = "MonsterSounds";
    private const string PlaceholderDrawing = "Art/Eggs/Egg_01";

    /// <summary>Drawings are this much smaller in the world than 100 pixels to a unit.</summary>
    private const float DrawingScale = 0.5f;

    /// <summary>Room for an outline around the drawing.</summary>
    private const float OutlineMargin = 0.05f;

    /// <summary>Shown in place of a race without drawings.</summary>
    public static Sprite? Placeholder => Assets.Get<Sprite>(PlaceholderDrawing);

    /// <summary>Races are numbered without gaps, so the drawings tell how many there are.</summary>
    public static void Register()
    {
        for (var race = 1; Assets.Has<Texture>($"{Drawings}{race}_head"); race++)
        {
            var head = $"{Drawings}{race}_head";
            Assets.Register($"Monsters/{race}_head", () => new MonsterHeadAsset
            {
                baseTexture = Assets.Get<Texture>(head)!,
                colorMaskTexture = GetOptional(head + "_mask"),
                lightingTexture = GetOptional(head + "_light"),
            });
            RegisterView($"{race}", "front", MonsterMotion.Front);
            RegisterView($"{race}", "back", MonsterMotion.Back);
        }
    }

    /// <summary>Makes one side of a skin, outside every scene. Null, with a line in the log, if it cannot be loaded.</summary>
    public static async Task<MonsterView2D?> LoadView(MonsterSkinData skinData, GameDataUtils.SpriteOrientation orientation)
    {
        if (GameDataUtils.GetSkinDefForSkin(skinData) is not { } skin)
            return null;
        var reference = skin.GetTemplate(orientation);
        var load = reference.Load<Template>();
        try
        {
            if ((await load)?.Make().Get<MonsterView2D>() is { } view)
            {
                await view.MainDrawing.Preload();
                return view;
            }
            Log.Error("[MonsterAssets] no monster view under \"{0}\": {1}", reference.Address, load.Error?.Message);
        }
        catch (Exception exception)
        {
            Log.Error("[MonsterAssets] the monster view under \"{0}\" cannot be made: {1}", reference.Address, exception.Message);
        }
        finally
        {
            load.Release();
        }
        return null;
    }

    /// <summary>An egg, for a monster whose drawing is missing.</summary>
    public static MonsterView2D BuildPlaceholder() => BuildView("Placeholder", PlaceholderDrawing, MonsterMotion.Front, race: "");

    private static void RegisterView(string race, string side, AnimatorController motion)
    {
        var name = $"{race}_{side}";
        Assets.RegisterTemplate("Monsters/" + name, () => BuildView(name, Drawings + name, motion, race).Object);
    }

    private static MonsterView2D BuildView(string name, string picture, AnimatorController motion, string race)
    {
        var sprite = new Sprite(name, Assets.Get<Texture>(picture)!, pivot: new(0.5f, 0));
        var renderer = new SpriteRenderer { Material = new("Monster"), Margin = OutlineMargin };
        new MonsterDrawing(sprite, GetOptional(picture + "_mask"), GetOptional(picture + "_light")).ShowOn(renderer);
        var shadow = GroundShadow.Build(sprite.LocalRect.Width * DrawingScale);
        shadow.Add<MonsterShadowFX>();
        var animator = new Animator(motion);
        var root = new SceneObject(name)
        {
            Components = [animator, new SortingGroup(), new AnimationEventListener(), new MonsterAudio { audioData = BuildSounds(race) }],
            Children = [shadow, new("Sprite") { LocalScale = new(DrawingScale), Components = [renderer, new CameraFacingBillboard()] }],
        };
        return root.Add(new MonsterView2D(animator, renderer, shadow.Get<SpriteRenderer>()!));
    }

    /// <summary>All monsters share their sounds but for the cry, whose file has the race's name.</summary>
    private static AudioData BuildSounds(string race)
    {
        var sounds = AudioData.FromFolder(Sounds);
        var raceName = GameDataManager.Instance.MonsterDefs?.GetValueOrDefault(race)?.name ?? "";
        if (sounds.audioClips.TryGetValue(raceName, out var cry))
            sounds.audioClips[MonsterAudio.Cry] = cry;
        return sounds;
    }

    private static Texture? GetOptional(string address) => Assets.Has<Texture>(address) ? Assets.Get<Texture>(address) : null;
}
