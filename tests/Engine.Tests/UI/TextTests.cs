/*
 * Tests how a rich text label measures, breaks, shrinks and draws its text. Make puts a RichText
 * of size 30 into a UIObject that belongs to no scene; the tests then set properties and read the
 * outcome at once, with no frame in between. Widths are held against Font.Measure of the text that
 * ought to show, and what is drawn against the label's mesh, which has four vertices for a letter.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class TextTests : SceneTest
{
    private static readonly Font Font = Assets.Get<Font>("Fonts/Baloo2")!;

    /// <summary>
    /// An unknown colour leaves its opening tag in the text, yet the closing tag still vanishes, so
    /// "&lt;color=pink&gt;a&lt;/color&gt;" is as wide as "&lt;color=pink&gt;a". Sprite tags whose
    /// name or index is not found stay as written.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<color=red>a</color> b<color=#FF0000>c</color>", "a bc")]
    [InlineData("<color=pink>a</color>", "<color=pink>a")]
    [InlineData("a < b > c <b>d</b>", "a < b > c <b>d</b>")]
    [InlineData("<link=\"x\">here</link>", "here")]
    [InlineData("<sprite=\"none\" index=0><sprite=\"ui_icons\" index=9>", "<sprite=\"none\" index=0><sprite=\"ui_icons\" index=9>")]
    public void TagsAreNotShownUnlessUnknown(string text, string shown) =>
        Assert.Equal(Font.Measure(shown, 30), Make(text).PreferredWidth, 0.3f);

    [Fact]
    public void APictureTakesRoomAmongTheLetters() =>
        Assert.Equal(Font.Measure("12", 30) + 33, Make("12<sprite=\"ui_icons\" index=1>").PreferredWidth, 0.3f);

    [Fact]
    public void AnyTextCanBeMadeLiteral()
    {
        const string name = "<color=red><link=\"x\">me</link>";
        Assert.Equal(Font.Measure(name, 30), Make(RichText.Literal(name)).PreferredWidth, 0.3f);
    }

    /// <summary>
    /// A line feed at the end opens one more line: "one\n\ntwo\n" counts one, an empty line, two
    /// and another empty line, which makes 4. A run of blanks at a break adds no line of its own.
    /// </summary>
    [Theory]
    [InlineData("one two three", 1000, 1)]
    [InlineData("one two three", 110, 2)]
    [InlineData("one two three", 80, 3)]
    [InlineData("one\n\ntwo\n", 1000, 4)]
    [InlineData("one        two", 60, 2)]
    [InlineData("onetwothreefour", 110, 3)]
    public void LinesBreakAtBlanksOrElseWithinWords(string text, float width, int lines)
    {
        var label = Make(text, width);
        label.Wraps = true;
        Assert.Equal(lines * 30 * label.LineHeight, label.PreferredHeight, 0.01f);
    }

    [Fact]
    public void TheLargestSizeThatFitsStaysWhenItIsNoLongerSought()
    {
        var label = Make("as wide as this", 100);
        Assert.Equal(30, label.FontSize);
        // The size that was set, 30, becomes the upper limit of the search, and reading FontSize
        // gives the size found.
        label.AutoSize = true;
        var found = label.FontSize;
        Assert.InRange(Font.Measure(label.Text, found), 98, 100);
        label.AutoSize = false;
        label.Text = "short";
        Assert.Equal(found, label.FontSize);

        // Back at 30 and not at the found size: the limit outlives the time without AutoSize.
        label.AutoSize = true;
        Assert.Equal(30, label.FontSize);
        label.Text = "much too long for the smallest size that it may take";
        Assert.Equal(10, label.FontSize, 0.2f);
        // With wrapping, the height of the box limits the size too, so the text may grow again
        // from the smallest size, 10.
        label.Wraps = true;
        label.Object.Height = 100;
        Assert.InRange(label.FontSize, 17, 30);
    }

    [Theory]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWW", "WWWWWWWWW…")]
    [InlineData("short", "short")]
    public void WhatIsTooLongAtTheSmallestSizeEndsWithDots(string text, string shown)
    {
        var label = Make(text, 90);
        label.AutoSize = true;
        // Four vertices for a letter, the dots being a single character: "short" gives 5 * 4 = 20.
        Assert.Equal(shown.Length * 4, label.GetMesh().VertexCount);
        Assert.True(label.GetMesh().Vertices.ToArray().Max(vertex => vertex.Position.X) <= label.Object.LocalRect.Max.X + 2);
        label.Object.Width = 1000;
        Assert.Equal(text.Length * 4, label.GetMesh().VertexCount);
    }

    [Fact]
    public void ALinkIsFoundUnderThePointerOnEveryLineThatItTakes()
    {
        var label = Make("go <link=\"a\">here\nor</link> <link=\"b\">x</link>", 110);
        label.Alignment = Alignment.UpperLeft;
        label.Object.Put(Place.At(0, 0, 110, 200));
        // Y counts upwards from the bottom of a screen 1080 high, so 1065 lies 15 below the top,
        // in the first line, and 1032 in the second. The last point is inside the box but below
        // both lines.
        Vector2[] points = [new(5, 1065), new(50, 1065), new(5, 1032), new(Font.Measure("or ", 30) + 3, 1032), new(50, 900)];
        Assert.Equal([null, "a", "a", "b", null], points.Select(label.FindLink));
    }

    [Fact]
    public void OutlinesLieBelowAllLetters()
    {
        var label = Make("ab");
        label.Outline = 0.1f;
        label.OutlineColor = Color.Black;
        label.Color = Color.White.WithAlpha(0.5f);
        var colors = new List<Color32>();
        // One vertex from each quad is enough. Two letters with outlines make four quads, both
        // outlines first, and the black outline takes over the half alpha of the text.
        for (var i = 0; i < label.GetMesh().VertexCount; i += 4)
            colors.Add(label.GetMesh().Vertices[i].Color);
        Assert.Equal([new(0, 0, 0, 128), new(0, 0, 0, 128), new(255, 255, 255, 128), new(255, 255, 255, 128)], colors);
    }

    [Fact]
    public void OfATextOfManyPagesTheBeginningShows()
    {
        var label = Make(new string('a', 30000));
        label.Outline = 0.1f;
        var vertices = label.GetMesh().Vertices;
        // Drawn whole, the text would need 30000 * 4 * 2 = 240000 vertices, so the mesh has to
        // stop early.
        Assert.InRange(vertices.Length, 60000, 65536);
        // As many letters as outlines.
        Assert.Equal(vertices[0].Position, vertices[vertices.Length / 2].Position);
    }

    [Fact]
    public void ATextThatIsBeingTypedKeepsSizeAndPlaceOfTheWhole()
    {
        var label = Make("abcdefghij", width: 100);
        label.AutoSize = true;
        label.Alignment = Alignment.Middle;
        var whole = label.GetMesh().Vertices.ToArray();

        // Three letters laid out by themselves would get another place in the middle. Equal
        // vertices (3 * 4 = 12) show that the layout still comes from all ten.
        label.VisibleLength = 3;

        Assert.Equal(whole[..12], label.GetMesh().Vertices.ToArray());
    }

    private static RichText Make(string text, float width = 1000)
    {
        var label = new RichText { Font = Font, FontSize = 30, Text = text };
        // The object can be dropped here because label.Object leads back to it.
        _ = new UIObject("Label", Place.At(0, 0, width, 40)) { Components = [label] };
        return label;
    }
}
