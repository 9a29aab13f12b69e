using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace MonsterFive;

/// <summary>A monster that the player owns.</summary>
public class MonsterData
{
    public const int SkillSlots = 4;
    public const int TurboSlot = SkillSlots - 1;

    public string nickName;

    /// <summary>Instance id of the monster's inventory item.</summary>
    public string monsterUID;

    private int? _hashedMonsterUID;

    public string monsterRaceID;
    public int raceOrder;
    public int level;
    public int totalCandy;

    /// <summary>-1 for a race that neither evolves nor is evolved into.</summary>
    public int monsterEvoFamily;

    /// <summary>Slots 1 to 3 hold normal skills, slot 4 the turbo skill; -1 is empty.</summary>
    public int skillID1;
    public int skillID2;
    public int skillID3;
    public int skillID4;
    public int styleID;

    /// <summary>Three colourings, each of which may be missing, by skin family.</summary>
    public Dictionary<string, GeneratedChromaOption?[]> skinGeneratedChromas = [];
    public string selectedSkin;
    public MonsterSkinData SelectedSkinData;

    /// <summary>Skills that were bought.</summary>
    public List<int> learnedSkills = [];

    /// <summary>The base value is the level that was bought.</summary>
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> attributeLevels;
    public int assignedAttributePoints;

    /// <summary>The level at which free points were last spent automatically. What is free since, the player has taken back.</summary>
    public int pointsLevel;
    public int currentTeamIndex;
    public int currentPositionInTeamIndex;

    public MonsterData() => Reset();

    /// <summary>A pool monster with the skills and style of a team's entry.</summary>
    public MonsterData(MonsterTeamEntry entry, MonsterData poolMonster)
    {
        GetValuesFrom(poolMonster);
        SetLoadout(entry);
    }

    /// <summary>The number by which battles know the monster, made from its unique id once.</summary>
    public int HashedMonsterUID =>
        _hashedMonsterUID ??= BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(monsterUID)));

    /// <summary>Takes skills, style, attributes and skin off. What was paid for stays: learned skills and generated colourings.</summary>
    public void Reset()
    {
        attributeLevels = [];
        pointsLevel = 0;
        skillID1 = skillID2 = skillID3 = skillID4 = styleID = -1;
        selectedSkin = "";
        SelectedSkinData = new(monsterRaceID, "");
    }

    /// <summary>Takes over another monster, whose lists, maps and skin record both then share.</summary>
    public void GetValuesFrom(MonsterData other)
    {
        nickName = other.nickName;
        monsterUID = other.monsterUID;
        monsterRaceID = other.monsterRaceID;
        raceOrder = other.raceOrder;
        learnedSkills = other.learnedSkills;
        attributeLevels = other.attributeLevels;
        pointsLevel = other.pointsLevel;
        level = other.level;
        totalCandy = other.totalCandy;
        skillID1 = other.skillID1;
        skillID2 = other.skillID2;
        skillID3 = other.skillID3;
        skillID4 = other.skillID4;
        styleID = other.styleID;
        currentTeamIndex = other.currentTeamIndex;
        currentPositionInTeamIndex = other.currentPositionInTeamIndex;
        selectedSkin = other.selectedSkin;
        SelectedSkinData = other.SelectedSkinData;
        skinGeneratedChromas = other.skinGeneratedChromas;
    }

    public bool HasLearnedSkill(int skillId) => learnedSkills?.Contains(skillId) == true;

    /// <summary>Whether colours were rolled for a skin's option 1 to 3.</summary>
    public bool HasGeneratedChroma(string skinId, int option) =>
        skinGeneratedChromas.GetValueOrDefault(skinId)?.ElementAtOrDefault(option - 1) != null;

    /// <summary>Keeps the colours that were rolled for a skin's option 1 to 3.</summary>
    public void SetGeneratedChroma(string skinId, int option, GeneratedChromaOption colours)
    {
        skinGeneratedChromas.TryAdd(skinId, new GeneratedChromaOption?[SkinGeneratedChromas.OptionCount]);
        skinGeneratedChromas[skinId][option - 1] = colours;
    }

    /// <summary>The level that was bought, without bonuses.</summary>
    public int GetAttributeLevel(MonsterDef.Attribute attribute) => attributeLevels.GetValueOrDefault(attribute)?.baseValue ?? 0;

    /// <summary>The candy left over once everything up to the current level is paid.</summary>
    public static float GetCandyForCurrentLevel(int curLevel, float totalCandy, CurveData levelUpCurve)
    {
        foreach (var (level, candy) in levelUpCurve.values)
        {
            if (level <= curLevel)
                totalCandy -= candy;
        }
        return totalCandy;
    }

    /// <summary>The skill in slot 0 to 3; -1 for any other slot.</summary>
    public int GetSkill(int index) => index switch
    {
        0 => skillID1,
        1 => skillID2,
        2 => skillID3,
        3 => skillID4,
        _ => -1,
    };

    public bool HasEquippedSkill() => skillID1 != -1 || skillID2 != -1 || skillID3 != -1 || skillID4 != -1;

    public void SetSkill(int index, int skillId)
    {
        switch (index)
        {
            case 0:
                skillID1 = skillId;
                break;
            case 1:
                skillID2 = skillId;
                break;
            case 2:
                skillID3 = skillId;
                break;
            case 3:
                skillID4 = skillId;
                break;
        }
    }

    /// <summary>Applies a team's entry: skills, style, attributes, skin and colours.</summary>
    public void LoadTeamConfig(MonsterTeamEntry entry)
    {
        SetLoadout(entry);
        attributeLevels = [];
        foreach (var (attribute, attributeLevel) in entry.attributeLevels ?? [])
            attributeLevels[attribute] = new(attributeLevel);
        pointsLevel = entry.pointsLevel;
        selectedSkin = entry.selectedSkin;
        SelectedSkinData = new(monsterRaceID, selectedSkin) { selectedChromaOption = entry.selectedChromaOption };
        SelectedSkinData.ApplySelectedGeneratedChroma(this);
    }

    private void SetLoadout(MonsterTeamEntry entry)
    {
        skillID1 = entry.skillID1;
        skillID2 = entry.skillID2;
        skillID3 = entry.skillID3;
        skillID4 = entry.skillID4;
        styleID = entry.stanceID;
    }
}
