/*
 * Carries a monster's set-up between the player's pool and a saved team. The constructor that
 * takes a MonsterData makes a snapshot of it, and MonsterData.LoadTeamConfig applies an entry to a
 * monster again. MonsterData's own constructor from an entry takes only the skills and the style.
 * A new field therefore has to be added to the snapshot, to GetValuesFrom and to LoadTeamConfig,
 * or it is lost on the way.
 */
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>What one monster wears and uses in a saved team.</summary>
public class MonsterTeamEntry
{
    public string nickName;

    /// <summary>The pool monster's unique id.</summary>
    public string MonsterUID;
    public int skillID1;
    public int skillID2;
    public int skillID3;
    public int skillID4;

    /// <summary>The battle style; -1 for none.</summary>
    public int stanceID = -1;
    /// <summary>
    /// Bought levels only. Null in an entry made without a monster, which LoadTeamConfig treats as
    /// no levels.
    /// </summary>
    public Dictionary<MonsterDef.Attribute, int> attributeLevels;
    public string selectedSkin = "";
    public int selectedChromaOption;

    /// <inheritdoc cref="MonsterData.pointsLevel"/>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int pointsLevel;

    public MonsterTeamEntry()
    {
    }

    public MonsterTeamEntry(MonsterData monster)
    {
        nickName = monster.nickName;
        MonsterUID = monster.monsterUID;
        skillID1 = monster.skillID1;
        skillID2 = monster.skillID2;
        skillID3 = monster.skillID3;
        skillID4 = monster.skillID4;
        stanceID = monster.styleID;
        // Builds a new map from the base values, so bonuses stay out of the saved team and later
        // changes to the monster's stats do not reach this entry. A null map becomes an empty one.
        attributeLevels = (monster.attributeLevels ?? []).ToDictionary(pair => pair.Key, pair => pair.Value.baseValue);
        selectedSkin = monster.selectedSkin;
        selectedChromaOption = monster.SelectedSkinData.selectedChromaOption;
        pointsLevel = monster.pointsLevel;
    }

    /// <summary>Takes over another entry; both then share the attribute levels.</summary>
    public void GetValuesFrom(MonsterTeamEntry other)
    {
        nickName = other.nickName;
        MonsterUID = other.MonsterUID;
        skillID1 = other.skillID1;
        skillID2 = other.skillID2;
        skillID3 = other.skillID3;
        skillID4 = other.skillID4;
        stanceID = other.stanceID;
        attributeLevels = other.attributeLevels;
        selectedSkin = other.selectedSkin;
        selectedChromaOption = other.selectedChromaOption;
        pointsLevel = other.pointsLevel;
    }
}
