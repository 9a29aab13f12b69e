using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class DefinitionTests
{
    private static readonly Dictionary<MonsterDef.Attribute, ModifiableIntStat> ThreeFire = new() { [MonsterDef.Attribute.Fire] = new(3) };

    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("abc\0d", 1099313834)]
    public void BuffIdIsTheHashThatTheServerKnows(string name, int id) => Assert.Equal(id, BuffDef.GenerateIdFromName(name));

    [Fact]
    public void SkillFindsItsBuffByName()
    {
        Assert.Equal(new BuffDef { name = "Scorch" }.ID, new SkillDef { buffName = "Scorch" }.buffDebuff);
        Assert.Equal(0, new SkillDef { buffName = "" }.buffDebuff);
    }

    [Theory]
    [InlineData(10, 2, 0.1f, 21.296f, 19, 21)]
    [InlineData(10, 0.3f, 0, 10.9f, 10, 10)]
    [InlineData(100, 0, -0.1f, 72.9f, 73, 72)]
    public void ScalingGrowsWithTheAttribute(int value, float absolute, float fraction, float asFloat, int ofSkill, int ofBuff)
    {
        List<AttributeScaledParam> rules =
        [
            new()
            {
                paramName = "damage",
                attribute = MonsterDef.Attribute.Fire,
                perLevelScaleAbs = absolute,
                perLevelScalePctg = fraction,
            },
            new() { paramName = "damage", attribute = MonsterDef.Attribute.Fire, perLevelScaleAbs = 1000 },
        ];
        var skill = new SkillDef { custom = { ["damage"] = value }, attributeScaledParams = rules };
        var buff = new BuffDef { custom = { ["damage"] = value }, attributeScaledParams = rules };

        Assert.Equal(asFloat, skill.GetScaledCustomDataFloat("damage", ThreeFire), 3);
        Assert.Equal(asFloat, buff.GetScaledCustomDataFloat("damage", ThreeFire), 3);
        Assert.Equal(ofSkill, skill.GetScaledCustomDataInt("damage", ThreeFire));
        Assert.Equal(ofBuff, buff.GetScaledCustomDataInt("damage", ThreeFire));
        Assert.Equal(value, skill.GetScaledCustomDataInt("damage", []));
        Assert.Equal(value, skill.GetScaledCustomDataInt("damage", null));
        Assert.Equal(0, skill.GetScaledCustomDataInt("heal", ThreeFire));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    [InlineData(9, 3)]
    public void LevelBeyondTheListReadsItsNearestEnd(int level, float value)
    {
        var buff = new BuffDef { perLevelParams = { ["speed"] = [1, 2, 3] } };
        Assert.Equal(value, buff.GetCustomDataForLevel("speed", level));
        Assert.Equal(0, buff.GetCustomDataForLevel("other", level));
    }

    [Fact]
    public void BuffReadsFromItsTable()
    {
        var buff = Json.Read<BuffDef>("""
            {"name":"Scorch","custom":{"damage":100},"ai":{"weight":2.5,"tags":["harm"]},"perLevelParams":{"damage":[1,4]},
             "attributeScaledParams":[{"paramName":"damage","attribute":"Fire","perLevelScaleAbs":2}],"movementParams":{"flightTime":2}}
            """)!;

        Assert.Equal((2.5f, 2), (buff.GetAiDataFloat("weight"), buff.GetAiDataInt("weight")));
        Assert.Equal((true, false), (buff.HasCustomData("damage"), buff.HasCustomData("weight")));
        Assert.True(buff.Ai.ContainsKey("tags"));
        Assert.False(buff.HasAITag("harm"));
        Assert.Equal(2, buff.MovementParams!.flightTime);
        Assert.Equal(MonsterDef.Attribute.Fire, Assert.Single(buff.AttributeScaledParams).attribute);
        // The value of the level grows, not the custom one of the same name.
        Assert.Equal(10, buff.GetScaledCustomDataForLevel("damage", ThreeFire, level: 2));
    }

    [Fact]
    public void SkillReadsFromItsTable()
    {
        var skill = Json.Read<SkillDef>("""
            {"id":3,"attribute":"Fire","castType":1,"interruptFlagsList":["Cast",4],"interruptFlags":8,"projectileMovementParams":{},
             "custom":{"damage":24,"half":2.5,"text":"1.5","flag":"TRUE",
              "curves":{"default":{"curveName":"Arc","flightTime":2}},"names":["a","b"]},
             "ai":{"weight":3.5},"movementParams":{"curveName":"Hop"}}
            """)!;
        skill.ProcessInterruptFlags();

        Assert.Equal((MonsterDef.Attribute.Fire, SkillDef.CastType.DoubleTap), (skill.attribute, skill.castType));
        Assert.True(skill.HasInterruptFlag(InterruptFlags.Cast | InterruptFlags.Attack | InterruptFlags.Change));
        Assert.False(skill.HasInterruptFlag(InterruptFlags.Cast | InterruptFlags.Movement));
        Assert.True(skill.DoesDamage);
        Assert.True(skill is { MovementParams.curveName: "Hop", AttributeScaledParams: null, Ai.Count: 1 });
        Assert.True(skill.projectileMovementParams is { collidesWithMonsters: true, collideWithWalls: true, projectilePower: 1 });
        Assert.Equal((1.5f, true, "2.5", 4), (skill.GetCustomDataFloat("text"), skill.GetCustomDataBool("flag"),
            skill.GetCustomDataString("half"), skill.GetAIDataInt("weight")));
        Assert.Equal("Arc", SkillDef.ToDictionary<CurveParamsPerMonster>(skill.CustomParams["curves"])["default"].curveName);
        Assert.Equal(["a", "b"], new BuffDef { custom = skill.custom }.GetCustomDataStringList("names")!);
    }

    [Fact]
    public void MissingParameterIsLoggedAndNeutral()
    {
        using var log = new LogRecorder();
        Assert.False(new BuffDef().GetCustomDataBool("speed"));
        Assert.Equal(0, new BuffDef().GetAiDataInt("weight"));
        Assert.Equal(0, new SkillDef().GetAIDataFloat("weight"));
        new SkillDef().SetCustomDataInt("damage", 1);
        Assert.Equal("", new SkillDef().GetCustomDataString("silent"));
        Assert.Equal(
        [
            "Error: buffDebuffData - key speed not found in customData dictionary",
            "Error: buffDebuffData - key weight not found in ai dictionary",
            "Error: skillDef - key weight not found in ai dictionary",
            "Error: SetCustomDataInt called with an invalid key",
        ], log.Lines);
    }

    [Fact]
    public void NegativeIdIsNeverLookedUp()
    {
        var first = new EggDef { id = 1 };
        var list = new DataList<EggDef>([new() { id = -1 }, first, new() { id = 1 }]);
        Assert.Null(list[-1]);
        Assert.Same(first, list[1]);

        list.AsList().Remove(first);
        Assert.Equal(2, list.Count);
        Assert.NotSame(first, list[1]);
    }
}
