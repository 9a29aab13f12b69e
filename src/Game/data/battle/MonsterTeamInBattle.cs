/*
 * Holds one side's monsters in a fixed array whose order carries meaning, and moves them between
 * the field and the waiting slots. Slots may be empty, even in front of filled ones, so counts and
 * searches skip nulls. Methods that take an index check it with IsSlot and answer a bad one with
 * null, false or no action. Serialize and Deserialize carry the name and the filled slots, but not
 * the points.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The five monsters of one side. Slot 0 is on the field, the others wait.</summary>
public class MonsterTeamInBattle
{
    private const int SlotCount = MonsterTeamData.MAX_MONSTERS_PER_TEAM;

    public string name;
    public int points;
    private readonly MonsterDataInBattle?[] _monsters = new MonsterDataInBattle?[SlotCount];

    public MonsterTeamInBattle()
    {
    }

    /// <summary>A team of copies.</summary>
    public MonsterTeamInBattle(MonsterTeamInBattle other)
    {
        for (var i = 0; i < SlotCount; i++)
            _monsters[i] = other._monsters[i] is { } monster ? new(monster) : null;
    }

    public IReadOnlyList<MonsterDataInBattle?> Monsters => _monsters;

    public int NumOfMonsterSlots => SlotCount;

    public int NumMonsters => _monsters.Count(monster => monster != null);

    /// <summary>
    /// The pattern fails on null, so an empty slot does not count as alive.
    /// </summary>
    public int NumMonstersAlive => _monsters.Count(monster => monster is { curHP: > 0 });

    public int GetNumMonsters() => NumMonsters;

    public void SetMonster(int index, MonsterDataInBattle? monster)
    {
        if (IsSlot(index))
            _monsters[index] = monster;
    }

    public MonsterDataInBattle? GetMonster(int index) => IsSlot(index) ? _monsters[index] : null;

    /// <summary>The slot of the monster with the same unique id; -1, with a log line, for a stranger.</summary>
    public int GetMonsterIndex(MonsterDataInBattle monster)
    {
        // Compares ids, not references, so a monster from a copied team is found as well.
        var index = Array.FindIndex(_monsters, mine => mine != null && mine.monsterUID == monster.monsterUID);
        if (index < 0)
            Log.Error("[GetMonsterIndex] - the monster provided was not found in the player's team");
        return index;
    }

    /// <summary>
    /// False only for a bad index; empty slots are swapped like filled ones.
    /// </summary>
    public bool SwapMonster(int fromIndex, int toIndex)
    {
        if (!IsSlot(fromIndex) || !IsSlot(toIndex))
            return false;
        (_monsters[fromIndex], _monsters[toIndex]) = (_monsters[toIndex], _monsters[fromIndex]);
        return true;
    }

    /// <summary>Brings a waiting monster onto the field. The dead one goes to the last slot, and those behind the gap move up.</summary>
    public bool SwapDeadMonster(int toIndex)
    {
        if (!IsSlot(toIndex))
            return false;
        // Kept aside because the next line overwrites slot 0.
        var dead = _monsters[0];
        _monsters[0] = _monsters[toIndex];
        // Closes the gap at toIndex. With five slots D A B C E and toIndex 2, slot 0 becomes B, C
        // and E move up, and D goes last: B A C E D. For the last slot the length is 0 and nothing
        // moves.
        Array.Copy(_monsters, toIndex + 1, _monsters, toIndex, SlotCount - 1 - toIndex);
        _monsters[^1] = dead;
        return true;
    }

    /// <summary>
    /// An empty slot becomes an all-zero record, which BattleLogEntry.ResultDiff counts as fallen.
    /// </summary>
    public MonsterBattleLogData[] GetLogData() => Array.ConvertAll(_monsters, monster => monster?.GetLogData() ?? default);

    public void Serialize(PacketWriter writer)
    {
        writer.WriteString(name);
        writer.WritePacked(NumMonsters);
        for (var i = 0; i < SlotCount; i++)
        {
            if (_monsters[i] is not { } monster)
                continue;
            // The slot number goes along because gaps are skipped and the reader must restore the
            // same places.
            writer.WritePacked(i);
            monster.Serialize(writer);
        }
    }

    public static MonsterTeamInBattle Deserialize(PacketReader reader)
    {
        var team = new MonsterTeamInBattle { name = reader.ReadString() };
        // Arguments run left to right, so the slot is read before the monster. SetMonster drops a
        // monster with a bad slot, but its bytes are consumed and the next one still lines up.
        for (var count = reader.ReadPackedUInt(); count > 0; count--)
            team.SetMonster(reader.ReadPackedInt(), MonsterDataInBattle.Deserialize(reader));
        return team;
    }

    private static bool IsSlot(int index) => index is >= 0 and < SlotCount;
}
