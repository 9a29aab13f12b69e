namespace MonsterFive;

/// <summary>Skills, styles and skins of the stored teams that the game doesn't know, as while they are out of the tables.</summary>
public partial class UserData
{
    /// <summary>
    /// For each team, stored entries with such a choice. Others stand in on screen, but what is stored keeps it until the player chooses anew.
    /// </summary>
    private List<List<MonsterTeamEntry>> _unknownChoices = [];

    private static bool IsKnownSkin(string race, string skin) =>
        Data.MonsterSkinDefs.Exists(family => family.Id == skin && family.SkinDefs.ContainsKey(race));

    private static (int, int, int, int) GetSkills(MonsterTeamEntry entry) =>
        (entry.skillID1, entry.skillID2, entry.skillID3, entry.skillID4);

    private static MonsterTeamEntry Copy(MonsterTeamEntry entry)
    {
        var copy = new MonsterTeamEntry();
        copy.GetValuesFrom(entry);
        return copy;
    }

    private List<List<MonsterTeamEntry>> FindUnknownChoices()
    {
        var skills = Data.MonsterSkillDefs.ToLookup(row => row.MonsterRaceID);
        var styles = Data.StyleLearningDefs.ToLookup(row => row.MonsterRaceID);
        var races = new Dictionary<string, string>(MonsterPool.Count);
        foreach (var monster in MonsterPool)
            races.TryAdd(monster.monsterUID, monster.monsterRaceID);
        return Teams.ConvertAll(team => team.monsterEntries.FindAll(entry => !IsKnown(entry, races[entry.MonsterUID])).ConvertAll(Copy));

        bool IsKnown(MonsterTeamEntry entry, string race) =>
            IsKnownSkill(entry.skillID1, race) && IsKnownSkill(entry.skillID2, race)
            && IsKnownSkill(entry.skillID3, race) && IsKnownSkill(entry.skillID4, race)
            && (entry.stanceID <= 0 || styles[race].Any(row => row.StyleId == entry.stanceID))
            && (string.IsNullOrEmpty(entry.selectedSkin) || IsKnownSkin(race, entry.selectedSkin));

        bool IsKnownSkill(int skill, string race) =>
            skill <= 0 || (Data.SkillDefs.ContainsKey(skill) && skills[race].Any(row => row.SkillId == skill));
    }

    /// <summary>An entry with the unknown choices in place of what stands in for them.</summary>
    private MonsterTeamEntry RestoreChoices(MonsterTeamEntry shown, MonsterTeamEntry stored)
    {
        var monster = FindMonster(shown.MonsterUID)!;
        var repaired = new MonsterData(stored, monster);
        ValidateSkills(repaired, assignDefault: true);
        ValidateStyle(repaired, assignDefault: true);
        var standIn = new MonsterTeamEntry(repaired);

        var restored = Copy(shown);
        if (GetSkills(shown) == GetSkills(standIn))
            (restored.skillID1, restored.skillID2, restored.skillID3, restored.skillID4) = GetSkills(stored);
        if (shown.stanceID == standIn.stanceID)
            restored.stanceID = stored.stanceID;
        var baseSkin = Data.GetBaseSkinForMonster(monster.monsterRaceID)?.Id ?? "";
        var wearsBaseSkin = shown.selectedSkin == baseSkin && shown.selectedChromaOption == 0;
        if (wearsBaseSkin && !IsKnownSkin(monster.monsterRaceID, stored.selectedSkin))
        {
            restored.selectedSkin = stored.selectedSkin;
            restored.selectedChromaOption = stored.selectedChromaOption;
        }
        return restored;
    }
}
