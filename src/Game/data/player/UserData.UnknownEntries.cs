namespace MonsterFive;

/// <summary>Monsters, skills, styles and skins of the stored teams that the game doesn't know, as while they are out of the tables.</summary>
public partial class UserData
{
    /// <summary>Instance ids of owned monsters that the game can't show, since their race is not in the tables.</summary>
    private HashSet<string> _unknownMonsters = [];

    /// <summary>
    /// Stored entries of such a monster, or with such a choice. Others stand in on screen, but what is stored keeps the monster until its
    /// race is back, and the choice until the player chooses anew.
    /// </summary>
    private List<(int Team, int Place, MonsterTeamEntry Entry)> _unknownEntries = [];

    private static bool IsKnownSkin(string race, string skin) => string.IsNullOrEmpty(skin)
        || Data.MonsterSkinDefs.Exists(family => family.Id == skin && family.SkinDefs.ContainsKey(race));

    private static (int, int, int, int) GetSkills(MonsterTeamEntry entry) =>
        (entry.skillID1, entry.skillID2, entry.skillID3, entry.skillID4);

    private static MonsterTeamEntry Copy(MonsterTeamEntry entry)
    {
        var copy = new MonsterTeamEntry();
        copy.GetValuesFrom(entry);
        return copy;
    }

    private List<(int Team, int Place, MonsterTeamEntry Entry)> FindUnknownEntries()
    {
        var skills = Data.MonsterSkillDefs.ToLookup(row => row.MonsterRaceID);
        var styles = Data.StyleLearningDefs.ToLookup(row => row.MonsterRaceID);
        var races = new Dictionary<string, string>(MonsterPool.Count);
        foreach (var monster in MonsterPool)
            races.TryAdd(monster.monsterUID, monster.monsterRaceID);
        return [..
            from team in Teams.Index()
            from entry in (team.Item.monsterEntries ?? []).Index()
            where entry.Item?.MonsterUID != null && IsUnknown(entry.Item)
            select (team.Index, entry.Index, Copy(entry.Item))];

        bool IsUnknown(MonsterTeamEntry entry) => races.TryGetValue(entry.MonsterUID, out var race)
            ? !HasKnownChoices(entry, race)
            : _unknownMonsters.Contains(entry.MonsterUID);

        bool HasKnownChoices(MonsterTeamEntry entry, string race) =>
            IsKnownSkill(entry.skillID1, race) && IsKnownSkill(entry.skillID2, race)
            && IsKnownSkill(entry.skillID3, race) && IsKnownSkill(entry.skillID4, race)
            && (entry.stanceID <= 0 || styles[race].Any(row => row.StyleId == entry.stanceID))
            && IsKnownSkin(race, entry.selectedSkin);

        bool IsKnownSkill(int skill, string race) =>
            skill <= 0 || (Data.SkillDefs.ContainsKey(skill) && skills[race].Any(row => row.SkillId == skill));
    }

    /// <summary>What to store of a team: with what the game doesn't know in place of what stands in for it.</summary>
    private MonsterTeamData RestoreUnknown(MonsterTeamData shown, int index)
    {
        var stored = new MonsterTeamData { uid = shown.uid };
        stored.Copy(shown);
        var entries = stored.monsterEntries;
        foreach (var (_, place, unknown) in _unknownEntries.Where(unknown => unknown.Team == index))
        {
            if (_unknownMonsters.Contains(unknown.MonsterUID))
                entries.Insert(Math.Min(place, entries.Count), unknown);
            else if (entries.FindIndex(entry => entry.MonsterUID == unknown.MonsterUID) is >= 0 and var shownPlace)
                entries[shownPlace] = RestoreChoices(entries[shownPlace], unknown);
        }
        return stored;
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
