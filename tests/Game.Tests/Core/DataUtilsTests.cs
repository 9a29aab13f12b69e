namespace MonsterFive.Game.Tests;

public class DataUtilsTests
{
    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("Ñandú ☂")]
    public void CompressedTextIsMarkedAndComesBack(string text)
    {
        var compressed = DataUtils.Compress(text);

        Assert.StartsWith("H4sI", compressed);
        Assert.Equal(text, DataUtils.Decompress(compressed));
    }

    [Fact]
    public void ASmallTextThatUnpacksToAHugeOneIsRefused() =>
        Assert.Throws<InvalidDataException>(() => DataUtils.Decompress(DataUtils.Compress(new string(' ', 11_000_000))));

    [Theory]
    [InlineData(4)]
    [InlineData(200)]
    public void ACutOffCompressedTextIsAnError(int lostCharacters)
    {
        var compressed = DataUtils.Compress(string.Join('\n', Enumerable.Range(0, 500)));

        Assert.Throws<InvalidDataException>(() => DataUtils.Decompress(compressed[..^lostCharacters]));
    }

    [Fact]
    public void TablesAreReadWhetherCompressedOrNot()
    {
        const string Table = "DataName,Version\nSkillDefs,4\n";
        var titleData = new Dictionary<string, string>
        {
            ["plain"] = Table,
            ["compressed"] = DataUtils.Compress(Table),
            ["saved by an editor"] = '\uFEFF' + DataUtils.Compress(Table),
            ["json"] = """[{"DataName":"SkillDefs","Version":4}]""",
        };

        Assert.Equal(4, DataUtils.DeserializeFromTitleDataCSV<ManifestEntry>("plain", titleData)![0].Version);
        Assert.Equal(4, DataUtils.DeserializeFromTitleDataCSV<ManifestEntry>("compressed", titleData)![0].Version);
        Assert.Equal(4, DataUtils.DeserializeFromTitleDataCSV<ManifestEntry>("saved by an editor", titleData)![0].Version);
        Assert.Equal(4, DataUtils.DeserializeFromTitleDataJSON<ManifestEntry>("json", titleData)![0].Version);
    }

    [Theory]
    [InlineData("missing", "Error: Error. Key (missing) not found in title data.")]
    [InlineData("damaged", "Error: Error deserializing data (damaged). ")]
    [InlineData("empty", "Error: Error deserializing data (empty). ")]
    [InlineData("row", "Error: Error deserializing data (row). ")]
    public void BrokenTableIsLoggedAndGivesNothing(string key, string line)
    {
        using var log = new LogRecorder();

        Assert.Null(DataUtils.DeserializeFromTitleDataJSON<ManifestEntry>(key, new Dictionary<string, string>
        {
            ["damaged"] = "H4sIAAAA!",
            ["empty"] = "",
            ["row"] = """[{"Version":4},{"Version":"four"}]""",
        }));
        Assert.Equal(line, log.Lines[0]);
    }

    /// <summary>The game would freeze while it reads them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATableFarLongerThanAnyRealOneIsRefused(bool isCompressed)
    {
        var table = "DataName,Version\n" + string.Concat(Enumerable.Repeat("SkillDefs,4\n", 200_000));
        var titleData = new Dictionary<string, string> { ["long"] = isCompressed ? DataUtils.Compress(table) : table };

        Assert.Null(DataUtils.DeserializeFromTitleDataCSV<ManifestEntry>("long", titleData));
    }

    [Fact]
    public void DamagedTableFileStopsNoOtherTable()
    {
        using var folder = new TemporaryFolder();
        var path = GameConfig.SKILLDEFS_CSV_PATH;
        File.WriteAllText(GameConfig.SKILLDEFS_CSV_PATH = folder.File("skillDefs.json"), "[{");

        var titleData = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;
        GameConfig.SKILLDEFS_CSV_PATH = path;

        Assert.Equal("[{", DataUtils.Decompress(titleData[GameConfig.SKILL_DEFS_TABLE]));
        Assert.Equal(16, titleData.Count);
    }

    [Fact]
    public void OnlyNewerAndUnknownTablesAreFetched()
    {
        List<ManifestEntry> Manifest(params (string Name, int Version)[] entries) =>
            [.. entries.Select(entry => new ManifestEntry { DataName = entry.Name, Version = entry.Version })];

        var remote = Manifest(("same", 3), ("newer", 4), ("older", 2), ("unknown", 1));

        Assert.Equal(["newer", "unknown"], DataUtils.DiffManifests(Manifest(("same", 3), ("newer", 3), ("older", 3)), remote));
        Assert.Equal(4, DataUtils.DiffManifests(null, remote).Count);
        Assert.Empty(DataUtils.DiffManifests(remote, null));
    }

    [Theory]
    [InlineData("3.00:40:00", "3d")]
    [InlineData("1.02:10:00", "1d 2h")]
    [InlineData("01:00:00", "1h")]
    [InlineData("02:30:59", "2h 30m")]
    [InlineData("00:05:07", "5m 7s")]
    [InlineData("00:00:59", "59s")]
    [InlineData("00:00:00", "0s")]
    [InlineData("-01:30:00", "-1h 30m")]
    public void RemainingTimeShowsItsTwoLargestUnits(string span, string text) =>
        Assert.Equal(text, DataUtils.FormatRushTime(TimeSpan.Parse(span)));

    [Fact]
    public void BrokenDescriptionFormatShowsAnErrorText()
    {
        using var log = new LogRecorder();

        Assert.Equal("FORMAT_ERROR", DataUtils.SafeFormatDescription("{1}", 5));
        Assert.Single(log.Lines);
    }

    [Fact]
    public void MissingTextHasTheHashOfTheEmptyOne() => Assert.Equal("D41D8CD98F00B204E9800998ECF8427E", DataUtils.CalculateMD5Hash(null));
}
