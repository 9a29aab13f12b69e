using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class GameConfigTests : GameTest
{
    [Theory]
    [InlineData("""{"ShowReportButton":true,"EnableReportMetrics":"TRUE","EnableLogFile":1,"MinLogLevel":"Warning"}""", "1 1 0 Warning")]
    [InlineData("""{"ShowReportButton":null}""", "0 0 0 Log")]
    [InlineData(null, "0 0 0 Log")]
    public void PlayersConfigurationIsKeptAndAnnounced(string? configuration, string stored)
    {
        var told = "";
        void Read() => told = $"{Preferences.GetInt("ShowReportButton", 5)} {Preferences.GetInt("EnableReportMetrics", 5)} "
            + $"{Preferences.GetInt("EnableLogFile", 5)} {Preferences.GetText("MinLogLevel")}";

        GameConfig.UserConfigStoredEvent += Read;
        GameConfig.StoreUserConfig(configuration == null ? null : JObject.Parse(configuration));
        GameConfig.UserConfigStoredEvent -= Read;

        Assert.Equal(stored, told);
    }
}
