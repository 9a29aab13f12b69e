using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How monsters, trainers and arenas look. Loaded at every start of the client and kept for good.</summary>
public partial class GameDataManager
{
    private const string SkinsLabel = "monsterVisuals";
    private const string StagesAddress = "BattleStageDefs";

    /// <summary>The files that were missing or damaged when the looks were loaded, by the label or address of what did not come.</summary>
    private readonly Dictionary<string, string> _faultyFiles = [];

    /// <summary>The missing or damaged file that keeps <see cref="MonsterSkinDefs"/> from coming.</summary>
    public string? FaultySkinFile => _faultyFiles.GetValueOrDefault(SkinsLabel);

    /// <summary>The missing or damaged file that keeps <see cref="StageDefs"/> from coming.</summary>
    public string? FaultyStageFile => _faultyFiles.GetValueOrDefault(StagesAddress);

    /// <summary>The first family of base looks that has this race.</summary>
    public FamilySkinDef? GetBaseSkinForMonster(string monsterRaceId) =>
        MonsterSkinDefs.Find(family => family.IsBaseSkin && family.SkinDefs.ContainsKey(monsterRaceId));

    /// <summary>Completes a skin in place: its race, and the base family in place of one that lacks the race.</summary>
    public MonsterSkinData FitSkinToRace(MonsterSkinData skin, string monsterRaceId)
    {
        skin.monsterRaceId = monsterRaceId;
        if (!MonsterSkinDefs.Exists(family => family.Id == skin.skinId && family.SkinDefs.ContainsKey(monsterRaceId)))
            skin.skinId = GetBaseSkinForMonster(monsterRaceId)?.Id ?? "";
        return skin;
    }

    /// <summary>The skin family that a monster wears; the base look for a family that is unknown.</summary>
    public FamilySkinDef? GetSkinDef(MonsterSkinData skin) =>
        MonsterSkinDefs.Find(family => family.Id == skin.skinId) ?? GetBaseSkinForMonster(skin.monsterRaceId);

    public static AssetReference GetSceneByArenaId(string? arenaId) => GetStageDefByArenaId(arenaId).scene;

    /// <summary>The arena's stage; the default one for an arena that has none.</summary>
    public static BattleStageDefs.BattleStageDef GetStageDefByArenaId(string? arenaId) =>
        Array.Find(Instance.StageDefs.defs, stage => !string.IsNullOrEmpty(arenaId) && stage.arenaId == arenaId)
            ?? Instance.StageDefs.defaultStage;

    /// <summary>The opening scene of a chest, by the name of its sprite. Fails with the load's error.</summary>
    public async Task<Template> GetTemplateForChest(string name)
    {
        var load = Assets.Load<Template>(TemplateFolder + name + ".prefab");
        return await load ?? throw load.Error!;
    }

    /// <summary>Loads all looks, and tells once whether everything came. What did not come stays as it was.</summary>
    public void LoadGameAssets(Action<AssetStatus> callback)
    {
        _faultyFiles.Clear();
        var barrier = new SingleThreadBarrier(4, succeeded => callback(succeeded ? AssetStatus.Succeeded : AssetStatus.Failed));
        Load(SkinsLabel, Assets.LoadAll<FamilySkinDef>, KeepSkins);
        Load(StagesAddress, Assets.Load<BattleStageDefs>, stages => StageDefs = stages, "BattleStageDefs failed to load");
        Load("trainerVisuals", Assets.LoadAll<TrainerVisualDef>, parts => TrainerVisualDefs = [.. parts]);
        Load("trainerDefaults", Assets.Load<TrainerDefaults>, looks => TrainerDefaults = looks);

        void Load<T>(string key, Func<string, AssetHandle<T>> begin, Action<T> keep, string? error = null) where T : class
        {
            var load = begin(key);
            if (load.IsValid)
            {
                load.OnCompleted(_ => End(Keep(load, keep)));
                return;
            }
            Log.Error(error ?? "StartLoadingGameAssets: " + load.Error!.Message);
            End(false);

            void End(bool succeeded)
            {
                if (!succeeded)
                    _faultyFiles[key] = $"Assets/{(load.Error as AssetException)?.Address ?? key}.json";
                barrier.NotifyTaskCompletion(succeeded);
            }
        }
    }

    /// <summary>Loads the skins alone.</summary>
    public async Task<AssetStatus> AsyncLoadMonsterSkinDefs()
    {
        var load = Assets.LoadAll<FamilySkinDef>(SkinsLabel);
        await load;
        return Keep(load, KeepSkins) ? AssetStatus.Succeeded : AssetStatus.Failed;
    }

    private void KeepSkins(IReadOnlyList<FamilySkinDef> families) => MonsterSkinDefs = [.. families];

    private static bool Keep<T>(AssetHandle<T> load, Action<T> keep) where T : class
    {
        if (load.Result is { } result)
        {
            keep(result);
            return true;
        }
        Log.Error(load.Error!.Message);
        return false;
    }
}
