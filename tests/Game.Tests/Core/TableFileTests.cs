using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class TableFileTests : GameTest
{
    [Fact]
    public void AnExportedTableReadsBackWhereDecimalsAreWrittenWithCommas()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "exported.csv");
        File.Delete(path);
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = "," } };

        DataUtils.ExportCsv<Row>([new() { name = "a", rate = 0.5f }], Path.GetRelativePath(Files.ProgramFolder, path));
        var line = DataUtils.SerializeToCSV([0.5f, 2f]);
        CultureInfo.CurrentCulture = culture;

        Assert.Equal(["name,rate", "a,0.5"], File.ReadAllLines(path));
        Assert.Equal("""[{"name":"a","rate":0.5}]""", DataUtils.CSVtoJSON<Row>(path));
        Assert.Equal("0.5,2", line);
    }

    [Fact]
    public void ACurveTableConvertsToJson()
    {
        Assert.True(DataUtils.WriteToFile("tables/curves.csv", "level,hp\n1,10.5\n"));

        var json = DataUtils.CurveCSVtoJSON(Path.Combine(Files.DataFolder, "tables/curves.csv"));

        Assert.Equal("""[{"name":"hp","values":{"1":10.5}}]""", json);
    }

    [Fact]
    public void TheExportedInternalTitleDataIsFound()
    {
        Assert.NotNull(DataUtils.GetTitleInternalDataDictionaryFromFiles());
        Assert.Empty(Logged);
    }

    private sealed class Row
    {
        public string name;
        public float rate;
    }
}
