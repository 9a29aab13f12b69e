using Newtonsoft.Json.Linq;

namespace MonsterFive.TestKit;

/// <summary>The names of the skills and buffs that were used in the watched battles, on either side.</summary>
internal sealed record UsedRows
{
    public HashSet<string> Skills { get; init; } = [];

    public HashSet<string> Buffs { get; init; } = [];

    private static GameDataManager Data => GameDataManager.Instance;

    public static UsedRows operator +(UsedRows left, UsedRows right) =>
        new() { Skills = [.. left.Skills, .. right.Skills], Buffs = [.. left.Buffs, .. right.Buffs] };

    public void Watch(Battle battle)
    {
        foreach (var monster in battle.Monsters)
        {
            monster.SkillExecutedEvent += (id, _, _) => AddSkill(monster, id);
            monster.BuffReceivedEvent += buff => Buffs.Add(buff.Def.name);
        }
    }

    /// <summary>Whether the skill, or a buff that it leads to, has yet to be seen.</summary>
    public bool IsWanted(SkillDef skill) => !Skills.Contains(skill.name) || !GetBuffs(skill).IsSubsetOf(Buffs);

    /// <summary>Writes how many rows of the loaded tables were used, and names the others.</summary>
    /// <returns>How many were not used.</returns>
    public int Report(TextWriter output)
    {
        var skills = Data.SkillDefs.Values;
        return Report(output, "skills", Skills, [.. skills.Select(skill => skill.name)])
            + Report(output, "buffs", Buffs, [.. skills.SelectMany(GetBuffs)]);
    }

    private static int Report(TextWriter output, string kind, HashSet<string> used, HashSet<string> all)
    {
        var missing = all.Except(used).Order().ToArray();
        var names = missing.Length == 0 ? "" : "; not used: " + string.Join(", ", missing);
        output.WriteLine($"{all.Count - missing.Length} of {all.Count} {kind} used{names}");
        return missing.Length;
    }

    /// <summary>The buffs that a skill's row names, and those that their rows name in turn.</summary>
    private static HashSet<string> GetBuffs(SkillDef skill)
    {
        var found = new HashSet<string>();
        Follow(skill.buffName, skill.custom);
        return found;

        void Follow(string? buffName, Dictionary<string, JToken> custom)
        {
            var names = custom.Values.Where(value => value.Type == JTokenType.String).Select(value => (string?)value).Append(buffName);
            foreach (var name in names.OfType<string>())
            {
                if (Data.BuffDefs.TryGetValue(BuffDef.GenerateIdFromName(name), out var buff) && found.Add(name))
                    Follow(buff.buffProducedName, buff.custom);
            }
        }
    }

    /// <summary>A copying skill reports the skill that it has copied; its own row is the one in the slot.</summary>
    private void AddSkill(MonsterController monster, int id)
    {
        Skills.Add(Data.SkillDefs[id].name);
        if (Data.SkillDefs.TryGetValue(monster.Data.GetSkill(monster.CurrentSkillIndex), out var equipped))
            Skills.Add(equipped.name);
    }
}
