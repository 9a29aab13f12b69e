namespace MonsterFive.TestKit;

/// <summary>A monster of a <see cref="StagedBattle"/>.</summary>
/// <param name="Skills">By name, for any race; a turbo goes into the last slot. If there are none, the race's own.</param>
public sealed record StagedMonster(int Race, params string[] Skills)
{
    public int Level { get; init; } = 5;

    /// <summary>Null for its maximum. More than that raises the maximum.</summary>
    public int? Health { get; init; }

    public string Skin { get; init; } = "base";

    /// <summary>Which of the skin's colour sets it wears.</summary>
    public int Chroma { get; init; }

    /// <summary>With this one the turbo is ready in the battle's first ten seconds.</summary>
    public string Style { get; init; } = nameof(ImpatientStyle);

    internal MonsterDataInBattle Create(string id)
    {
        var data = GameDataManager.Instance;
        var monster = data.CreateMonster($"{Race}", Level)!;
        monster.monsterUID = id;
        UserData.AssignDefaults(monster);
        monster.MonsterSkinDataActive = new($"{Race}", Skin) { chromaIndex = Chroma };
        monster.styleID = data.BattleStyleDefs.Single(style => style.name == Style).id;
        monster.curHP = Health ?? monster.maxHP;
        monster.maxHP = Math.Max(monster.maxHP, monster.curHP);
        var nextSlot = 0;
        foreach (var name in Skills)
        {
            var skill = data.FindSkillByName(name) ?? throw new ArgumentException($"There is no skill {name}");
            monster.SetSkill(skill.isTurbo ? MonsterData.TurboSlot : nextSlot++, skill.id);
        }
        return monster;
    }
}
