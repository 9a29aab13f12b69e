using System.Reflection;

namespace MonsterFive.Game.Tests;

/// <summary>A mock of the back end that serves title data and a catalogue, and records the requests.</summary>
public class TitleDataBackEnd : DispatchProxy
{
    private readonly OnlinePlayerInfo _player = new();

    /// <summary>What the store fetches by name.</summary>
    public Dictionary<string, string> TitleData { get; } = [];

    /// <summary>The player's record, with each part that the game asks for.</summary>
    public GetPlayerCombinedInfoResultData Record { get; } = new()
    {
        TitleData = [],
        UserData = [],
        UserReadOnlyData = [],
        UserInventory = [],
        UserVirtualCurrency = [],
        PlayerStatistics = [],
    };

    /// <summary>What comes with the player's record.</summary>
    public Dictionary<string, string> RecordTitleData => Record.TitleData!;

    public List<string> Asked { get; } = [];

    public bool Fails { get; set; }

    /// <summary>Installs it as the game's back end.</summary>
    public static TitleDataBackEnd Use()
    {
        var service = Create<IOnlineService, TitleDataBackEnd>();
        OnlineServiceHelper.Current = service;
        return (TitleDataBackEnd)(object)service;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        switch (method!.Name)
        {
            case "get_PlayerInfo":
                return _player;
            case nameof(IOnlineService.GetPlayerCombinedInfo):
                ((Action<bool, GetPlayerCombinedInfoResultData?>)args![2]!)(true, Record);
                return null;
            case nameof(IOnlineService.GetTitleData):
                var keys = (List<string>)args![0]!;
                Asked.Add(string.Join(" ", keys));
                var answerData = (Action<bool, Dictionary<string, string>?>)args[1]!;
                answerData(!Fails, Fails ? null : keys.Where(TitleData.ContainsKey).ToDictionary(key => key, key => TitleData[key]));
                return null;
            case nameof(IOnlineService.GetItemCatalog):
                Asked.Add("catalogue");
                var answerCatalogue = (Action<bool, GetItemDefinitionsResponse?>)args![1]!;
                answerCatalogue(!Fails, Fails ? null : new() { Items = [new() { ItemId = "Egg_1" }] });
                return null;
            default:
                throw new NotSupportedException(method.Name);
        }
    }
}
