using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class CSVreaderTests
{
    [Fact]
    public void ColumnsFillTheFieldsOfTheirNames()
    {
        var rows = CSVreader.ReadObjectData<Row>("name,unknown,count,rate,type\r\na\\nb,x, -7 ,0.5,2\r\n\r\n,,,,\r\nshort");

        Assert.Equal(2, rows.Count);
        Assert.Equal(("a\nb", -7, 0.5f, LogType.Warning), (rows[0].name, rows[0].count, rows[0].rate, rows[0].type));
        Assert.Equal(("short", 3), (rows[1].name, rows[1].count));
    }

    [Fact]
    public void AByteOrderMarkBelongsToNoColumn() => Assert.Equal(7, Assert.Single(CSVreader.ReadObjectData<Row>("\uFEFFcount\n7")).count);

    [Theory]
    [InlineData("count\nmany")]
    [InlineData("count\n1,2")]
    [InlineData("flag\ntrue")]
    public void OneWrongCellFailsTheTableAndNamesTheRow(string text)
    {
        var error = Assert.Throws<FormatException>(() => CSVreader.ReadObjectData<Row>(text));

        Assert.EndsWith(": " + text.Split('\n')[1], error.Message);
    }

    [Theory]
    [InlineData("level,hp,mp\r\n1,10,0.5\r\n2,20,1.5\r\n")]
    [InlineData("level,hp,mp\n1,10,0.5\n2,20,1.5")]
    public void CurvesComeInColumnOrderWithEveryRow(string text)
    {
        var curves = CSVreader.ReadCurveData(text);

        Assert.Equal(["hp", "mp"], curves.Select(curve => curve.name));
        Assert.Equal((10, 20, 1.5f), (curves[0][1], curves[0][2], curves[1][7]));
    }

    [Theory]
    [InlineData("level,hp\n1,10\n\n2,20\n")]
    [InlineData("level,hp,mp\n1,10\n")]
    [InlineData("level,hp\n1,10\n1,20\n")]
    public void OneWrongRowFailsTheCurves(string text) => Assert.ThrowsAny<Exception>(() => CSVreader.ReadCurveData(text));

    [Theory]
    [InlineData("level,hp\n1,10\n2,many\n3\n4,40\n5,50\n5,60", new[] { 10, 10, 10, 40, 50, 50 })]
    [InlineData("level,hp\n1\n2,20\n3,30", new[] { 20, 20, 30 })]
    [InlineData("level,hp\n1,10\n2x,20\n3,30\n3,40\n5,50", new[] { 10, 10, 30, 30, 50 })]
    [InlineData("level,hp\n1x,10\n,20\n3,30\n4,40", new[] { 30, 30, 30, 40 })]
    [InlineData("level,hp\n1x\n2,20\n3,30", new[] { 20, 20, 30 })]
    [InlineData("level,hp\n\nsince 2024,points\n1,10\n2,20", new[] { 10, 20 })]
    public void ASkippedLevelHasTheValueOfItsNeighbour(string text, int[] values)
    {
        var curve = Assert.Single(CSVreader.ReadCurveData(text, "GrowthCurves"));
        Assert.Equal(values, Enumerable.Range(1, values.Length).Select(level => (int)curve[level]));
        Assert.Equal(1, curve.values.GetAt(0).Key);
    }

    [Theory]
    [InlineData("2024 season,,")]
    [InlineData("2024,,")]
    [InlineData("# prices of 2026,,")]
    [InlineData(",7 of May,")]
    [InlineData("4 weeks")]
    public void ARemarkIsNoLevelWhereverItStands(string remark)
    {
        string[] rows = ["1,0,0", "2,10,100", "3,12,150"];
        for (var place = 0; place <= rows.Length; place++)
        {
            var table = string.Join('\n', ["level,candy,gold", .. rows[..place], remark, .. rows[place..]]);
            Assert.Equal([1, 2, 3], CSVreader.ReadCurveData(table, "LevelUpCurves")[1].values.Keys);
        }
    }

    [Theory]
    [InlineData("3x,30", 3)]
    [InlineData("3,many", 3)]
    [InlineData("sum,30", 2)]
    [InlineData("2,30", 2)]
    public void ADamagedLastLevelCountsButNoSumBelowIt(string row, int levels) =>
        Assert.Equal(levels, CSVreader.ReadCurveData($"level,hp\n1,10\n2,20\n{row}\n", "GrowthCurves")[0].values.Count);

    [Fact]
    public void DamageLeavesLevelZeroInItsPlace() => Assert.Equal(
        [0, 1, 2, 3],
        CSVreader.ReadCurveData("level,points\n0,0\n1x,3\n2,7\n3,many", "attributeLevelUpCurves")[0].values.Keys);

    private class Row
    {
        public string name = "";
        public int count = 3;
        public float rate;
        public LogType type;
        public bool flag;
    }
}
