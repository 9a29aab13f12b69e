using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Everything the game knows about itself: design tables, icons, looks and the last player record. There is one, for the
/// life of the process. What is not loaded yet is null; readers never change what they find here.
/// </summary>
public partial class GameDataManager
{
    /// <summary>By <see cref="MonsterDef.Attribute"/>.</summary>
    public static Sprite[] AttributeIcons { get; internal set; } = [];

    /// <summary>By the icon number of a skill or buff.</summary>
    public static Sprite[] SkillIcons { get; internal set; } = [];

    public static List<Sprite> ChestSprites { get; internal set; } = [];

    public static List<Sprite> EggSprites { get; internal set; } = [];

    public static Template? BattleTemplate { get; internal set; }

    public static Template? PlayerTemplate { get; internal set; }

    public static Template? MonsterTemplate { get; internal set; }

    public static GameDataManager Instance { get; } = new();

    public List<ItemDefinition> Catalog { get; internal set; }

    public List<BundleDef> BundleDefs { get; internal set; }

    public List<TitleNewsItem> News { get; set; }

    public List<BattleStyleDef> BattleStyleDefs { get; internal set; }

    public List<StyleLearningDef> StyleLearningDefs { get; internal set; }

    public List<ChestDef> ChestDefs { get; internal set; }

    public List<EggDef> EggDefs { get; internal set; }

    public List<MonsterSkillDef> MonsterSkillDefs { get; internal set; }

    public List<CurveData> MonsterLevelUpCurves { get; internal set; }

    /// <summary>Total cost of an attribute level: curve 0 for other attributes, 1 for the race's main ones.</summary>
    public List<CurveData> AttributeLevelUpCostCurves { get; internal set; }

    public List<CurveData> TotalMonsterAttributePointsPerLevelCurves { get; internal set; }

    public Dictionary<int, SkillDef> SkillDefs { get; internal set; }

    public Dictionary<int, BuffDef> BuffDefs { get; internal set; }

    /// <summary>By race id, in the table's order.</summary>
    public Dictionary<string, MonsterDef> MonsterDefs
    {
        get;
        internal set
        {
            field = value;
            _allBaseMonstersCached = null;
        }
    }

    public List<MonsterEvolutionDef> MonsterEvolutionDefs
    {
        get;
        internal set
        {
            field = value;
            _allBaseMonstersCached = null;
        }
    }

    public List<SeasonEndDef> SeasonEndDefs { get; internal set; }

    public List<RankDef> RankDefs { get; internal set; }

    public BattleStageDefs StageDefs { get; internal set; }

    public List<FamilySkinDef> MonsterSkinDefs { get; internal set; }

    public List<TrainerVisualDef> TrainerVisualDefs { get; internal set; }

    public TrainerDefaults TrainerDefaults { get; internal set; }

    /// <summary>Hit points, energy and its recovery by level.</summary>
    internal List<CurveData> mGrowthCurves { get; set; }

    /// <summary>The last player record, kept by the client's start-up.</summary>
    public GetPlayerCombinedInfoResultData userDataResult { get; set; }
}
