/*
 * Pins down what Json.Read accepts and what Json.Write produces, by reading short texts into the
 * private Row type and comparing single fields. Row gives Count and Name starting values, so a key
 * that is missing can be told from one that was read. The lenient cases turn numbers, texts and
 * enumeration names into the type of the field, while the last theory collects input that has to
 * end in a JsonException. The time zone test changes the environment of the whole process and puts
 * it back when it ends.
 */
using Newtonsoft.Json;

namespace MonsterFive.Engine.Tests;

public class JsonTests
{
    private enum Attribute { Fire, Water }

    private class Row
    {
        public int Count = 7;
        public string? Name = "none";
        /// <summary>
        /// Inside this class the nested enumeration wins over System.Attribute. Fire is 0 and Water
        /// is 1, which the tests with numbers rely on.
        /// </summary>
        public Attribute Kind;
        public float Share;
        public DateTime Date;
        public Dictionary<Attribute, int>? ByKind;
        public dynamic? Any;
        public Shape? Shape;
    }

    private class Shape
    {
        public int Size;
    }

    private class Circle : Shape
    {
        public int Radius;
    }

    /// <summary>
    /// A half goes to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. The other rows show that
    /// the case of a key does not matter, that an unknown key is passed over with its whole value,
    /// and that a missing key leaves the 7 of the initializer.
    /// </summary>
    [Theory]
    [InlineData("""{"count": 2.5}""", "2")]
    [InlineData("""{"COUNT": 3.5}""", "4")]
    [InlineData("""{"count": "12", "unknown": [1]}""", "12")]
    [InlineData("""{}""", "7")]
    public void FractionsAndTextsServeAsIntegers(string text, string count) =>
        Assert.Equal(count, Json.Read<Row>(text)!.Count.ToString());

    /// <summary>Some editors save one before the text.</summary>
    [Fact]
    public void AByteOrderMarkIsSkipped() => Assert.Equal([4], Json.Read<int[]>("\uFEFF[4]")!);

    [Theory]
    [InlineData("true", "True")]
    [InlineData("12", "12")]
    [InlineData("0.5", "0.5")]
    [InlineData("null", null)]
    [InlineData("\"2026-01-02T03:04:05Z\"", "2026-01-02T03:04:05Z")]
    public void NumbersAndBooleansServeAsTexts(string value, string? text)
    {
        Assert.Equal(text, Json.Read<Row>($$"""{"Name": {{value}}}""")!.Name);
        Assert.Equal(text, Json.Read<Dictionary<string, string>>($$"""{"a": {{value}}}""")!["a"]);
    }

    [Fact]
    public void CurveIsTheListOfItsKeys()
    {
        // With slopes 4 and -4 and both ends at 0, the cubic between the keys comes to 4t(1 - t),
        // so t = 0.25 gives 0.75 and t = 0.5 gives 1.
        var curve = Json.Read<Curve>("""[{"time": 0, "value": 0, "slopeOut": 4}, {"time": 1, "value": 0, "slopeIn": -4}]""")!;
        Assert.Equal([0, 0.75f, 1, 0.75f, 0], new[] { 0, 0.25f, 0.5f, 0.75f, 1 }.Select(curve.Evaluate));
    }

    [Fact]
    public void EnumerationsAndMapKeysComeByNameOrNumberInTheOrderOfTheText()
    {
        var row = Json.Read<Row>("""{"Kind": "water", "ByKind": {"1": 10, "Fire": 20}}""")!;
        Assert.Equal(Attribute.Water, row.Kind);
        // The key "1" is Water and stands first in the text, so the keys must come out as Water,
        // Fire and not in numeric order.
        Assert.Equal([Attribute.Water, Attribute.Fire], row.ByKind!.Keys);
        Assert.Equal(Attribute.Water, Json.Read<Row>("""{"Kind": 1}""")!.Kind);
    }

    [Fact]
    public void DynamicValuesKeepTheirForm()
    {
        // Newtonsoft.Json can treat "$ref" as a reference to another object; here it has to
        // survive as a plain key, and the date inside the dynamic part as plain text.
        var row = Json.Read<Row>("""
            {"Any": {"date": "2026-01-02T03:04:05Z", "half": 2.5, "$ref": "1"}, "Date": "2026-01-02T03:04:05Z"}
            """)!;
        Assert.Equal("2026-01-02T03:04:05Z", (string)row.Any!.date);
        Assert.Equal(2, (int)row.Any.half);
        Assert.Equal(DateTimeKind.Utc, row.Date.Kind);
        // The cast to object keeps this call from being bound at run time, which a dynamic
        // argument would cause.
        Assert.Equal("""{"date":"2026-01-02T03:04:05Z","half":2.5,"$ref":"1"}""", Json.Write((object)row.Any));
    }

    /// <summary>The last ones are what a server may write for no end.</summary>
    [Theory]
    [InlineData("2026-05-01T12:00:00+02:00", "2026-05-01T10:00:00")]
    [InlineData("2026-05-01T12:00:00Z", "2026-05-01T12:00:00")]
    [InlineData("2026-05-01T12:00:00", "2026-05-01T12:00:00")]
    [InlineData("0001-01-01T00:00:00+00:00", "0001-01-01T00:00:00")]
    [InlineData("9999-12-31T23:59:59+00:00", "9999-12-31T23:59:59")]
    public void ADateIsTheMomentThatItNamesInEveryTimeZone(string text, string moment)
    {
        var zone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            // One zone lies ahead of UTC and one behind, so a detour through local time would
            // overflow at the end of year 9999 in Tokyo and underflow at the start of year 1 in
            // New York.
            foreach (var here in (string[])["Asia/Tokyo", "America/New_York"])
            {
                Environment.SetEnvironmentVariable("TZ", here);
                // TimeZoneInfo caches the local zone, so without this the new TZ value could go
                // unnoticed.
                TimeZoneInfo.ClearCachedData();
                Assert.Equal(moment, $"{Json.Read<Row>($$"""{"Date": "{{text}}"}""")!.Date:s}");
            }
        }
        finally
        {
            // If TZ was not set before, zone is null, and setting null removes the variable again.
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void ATextCannotNameAType()
    {
        var shape = new Dictionary<string, object> { ["$type"] = typeof(Circle).AssemblyQualifiedName!, ["Radius"] = 5 };
        // A Circle would fit the Shape field, so a reader that obeyed "$type" would succeed
        // quietly. IsType asks for the exact type and fails on a derived one.
        Assert.IsType<Shape>(Json.Read<Row>(Json.Write(new { Shape = shape }))!.Shape);
    }

    /// <summary>
    /// ThrowsAny also accepts types derived from JsonException. The rows cover a text that breaks
    /// off, a word and a number beyond the range of int, null for value types, an object for a
    /// text, and a second value after the first.
    /// </summary>
    [Theory]
    [InlineData("""{"Count": """)]
    [InlineData("""{"Count": "many"}""")]
    [InlineData("""{"Count": 1e12}""")]
    [InlineData("""{"Count": null}""")]
    [InlineData("""{"Name": {}}""")]
    [InlineData("""{"Date": "soon"}""")]
    [InlineData("""{"Date": null}""")]
    [InlineData("""{} {}""")]
    public void WhatDoesNotFitIsOneKindOfError(string text) =>
        Assert.ThrowsAny<JsonException>(() => Json.Read<Row>(text));

    [Fact]
    public void NullsCanBeLeftOut()
    {
        Assert.Equal("""{"a":null,"b":1}""", Json.Write(new { a = (string?)null, b = 1 }));
        Assert.Equal("""{"b":1}""", Json.Write(new { a = (string?)null, b = 1 }, withNulls: false));
    }
}
