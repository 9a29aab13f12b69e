namespace MonsterFive.Game.Tests;

public class ExportTests
{
    [Fact]
    public void OfflineDataIsMadeFromTheTablesByTheBuild() =>
        Assert.Equal(DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true), DataUtils.GetTitleDataDictionaryFromFiles());
}
