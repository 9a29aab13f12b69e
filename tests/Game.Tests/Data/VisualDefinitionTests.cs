/*
 * Checks that skin and colour definitions come out of their JSON and text forms with the right
 * values, and what they answer for entries that are missing, empty or out of range.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class VisualDefinitionTests
{
    [Fact]
    public void SkinFamilyReadsFromItsFile()
    {
        var family = Json.Read<FamilySkinDef>("""
            {"Id":"base","IsBaseSkin":true,"SkinDefs":{"1":{"monsterSkinTemplate_Front":"Monsters/1_front","hitBoxSize":[2.4,2.6,2],
             "Chromas":[{"name":"clay","color1":["#FF8000FF","#00000000"],"color1_Top":[]}]},"2":{}}}
            """)!;
        var skin = family.SkinDefs["1"];
        Assert.Equal(
            ("Monsters/1_front", new Vector3(2.4f, 2.6f, 2), false),
            (skin.monsterSkinTemplate_Front.Address, skin.hitBoxSize, skin.Customizable));
        // Index 5 is past the two colours and gives the first; clamping or wrapping it would have
        // given the second, #00000000.
        Assert.Equal(Color.Hex("#FF8000"), skin.GetChroma(7).GetColor1(5));
        Assert.Equal(Color.Clear, skin.GetChroma(-1).GetColor1_Top(0));
        Assert.Equal(new Vector3(2), family.SkinDefs["2"].hitBoxSize);
    }

    [Fact]
    public void ColourSetSurvivesItsTextForm()
    {
        var chroma = new Chroma
        {
            name = "clay",
            probability = 0.5f,
            color1 = [new(1, 0.5f, 0), new(0.5f, 0.5f, 0.5f)],
            color4 = [Color.Clear],
        };
        var texts = chroma.Serialize();
        // 0.5 of 255 is 127.5 and is written as hex 80, which reads back as 128/255. The result is
        // therefore compared with a hex colour and not with 0.5.
        Assert.Equal(["#FF8000FF", "#808080FF"], texts.color1);

        // color2 is filled beforehand to show that Deserialize replaces it, here with no colours.
        var back = new Chroma { color2 = [Color.White] };
        back.Deserialize(texts);
        Assert.Equal(("clay", 0.5f, 2, 0, 1), (back.name, back.probability, back.color1.Count, back.color2.Count, back.color4.Count));
        Assert.Equal(Color.Hex("#FF8000"), back.color1[0]);
    }

    [Fact]
    public void GeneratedColouringsComeInThrees()
    {
        using var log = new LogRecorder();
        var read = new SkinGeneratedChromas(new() { S = "base", O = ["[2,0,3,1,4]", "", "[1,1,1,1,1]"] });
        Assert.True(read.generatedChromaOptions is [{ chromaIndex: 2, color4Index: 4 }, null, { chromaIndex: 1 }]);
        Assert.Empty(log.Lines);
        // Two options instead of three void the whole set, even the readable first one, with one
        // log line.
        Assert.All(new SkinGeneratedChromas(new() { S = "base", O = ["[2,0,3,1,4]", ""] }).generatedChromaOptions, Assert.Null);
        Assert.Single(log.Lines);
    }
}
