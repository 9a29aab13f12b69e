using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Sample data for pages.</summary>
internal static class Samples
{
    /// <summary>Read from the file, because pages are listed before the tables are loaded.</summary>
    public static int RaceCount => CSVreader.ReadObjectData<MonsterDef>(Files.ReadText(GameConfig.MONSTERDEFS_CSV_PATH)).Count;

    /// <summary>Loads texts, tables and skins, as the game does when it starts, but without a server.</summary>
    public static Task Load()
    {
        GameConfig.ONLINE_SERVICE_NAME = GameConfig.FAKE_SERVICE_NAME;
        OnlineServiceHelper.Instance.Initialize();
        var data = GameDataManager.Instance;
        data.Initialize();
        data.ParseNewTitleData(DataUtils.GetTitleDataDictionaryFromFiles());
        return Task.WhenAll(
            Finish(done => LocalizationManager.LoadLocalizationAssets(_ => done())),
            Finish(done => data.LoadGameAssets(_ => done())));
    }

    public static void Show(HeadFace head, int race, MonsterSkinData? look = null, bool isFallen = false)
    {
        head.Attribute = (MonsterDef.Attribute)GameDataManager.Instance.MonsterDefs[$"{race}"].mainAttribute1;
        var skin = new MonsterSkinData(look ?? new("", "base")) { monsterRaceId = $"{race}" };
        GameDataUtils.SetImageWithMonsterHead(head.Image, skin, hasClosedEyes: isFallen).Forget();
    }

    /// <summary>The menu's background with things on it.</summary>
    public static UIObject Page(params SceneObject[] children) => new("Page", Place.Fill)
    {
        Components = [new Canvas()],
        Children = [Widgets.Ground(), .. children],
    };

    /// <inheritdoc cref="Page(SceneObject[])"/>
    /// <param name="start">Runs once when everything is awake: open the popup or fill the screen here.</param>
    public static UIObject Page(Action start, params SceneObject[] children) => Page(children).With(new RunAtStart(start));

    /// <summary>Lets a bar with a trail fall from one value to another.</summary>
    public static void Damage(BarFace bar, float from, float to)
    {
        var marker = bar.Object.Get<UIBarDamageMarker>()!;
        marker.Enable();
        marker.OnDamage(from, to);
        bar.Value = to;
    }

    public static Sprite SkillIcon(int number) => Assets.Get<Sprite>($"Art/skillIcons_2/{number:000}")!;

    public static Sprite StyleIcon(string name) => Assets.Get<Sprite>($"Art/UI/style_icon_{name}Style")!;

    private static Task Finish(Action<Action> start)
    {
        var end = new TaskCompletionSource();
        start(end.SetResult);
        return end.Task;
    }
}
