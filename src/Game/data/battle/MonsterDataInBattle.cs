using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster in a battle, as the server sends it.</summary>
public class MonsterDataInBattle : MonsterData
{
    /// <summary>The name shown in battle. The owned monster's <see cref="MonsterData.nickName"/> stays unset here.</summary>
    public string nickname;
    public int maxHP;
    public int maxMP;

    /// <summary>Dead at 0 or less.</summary>
    public int curHP;
    public float curMP;

    /// <summary>Energy a second.</summary>
    public float energyRecover;
    private MonsterSkinData _monsterSkindataActive;
    public MonsterStatistics statistics = new();

    public MonsterDataInBattle() => _monsterSkindataActive = new(monsterRaceID, "");

    /// <summary>A monster of this race, without level, hit points or energy.</summary>
    public MonsterDataInBattle(MonsterDef def) : this()
    {
        monsterRaceID = def.ID;
        nickname = def.name;
        raceOrder = def.raceOrder;
        _monsterSkindataActive.monsterRaceId = def.ID;
    }

    /// <summary>A copy with fresh statistics. Both share the attribute levels and the skin.</summary>
    public MonsterDataInBattle(MonsterDataInBattle other)
    {
        nickname = other.nickname;
        monsterRaceID = other.monsterRaceID;
        monsterUID = other.monsterUID;
        maxHP = other.maxHP;
        maxMP = other.maxMP;
        curHP = other.curHP;
        curMP = other.curMP;
        level = other.level;
        energyRecover = other.energyRecover;
        skillID1 = other.skillID1;
        skillID2 = other.skillID2;
        skillID3 = other.skillID3;
        skillID4 = other.skillID4;
        styleID = other.styleID;
        _monsterSkindataActive = other._monsterSkindataActive;
        attributeLevels = other.attributeLevels;
    }

    public MonsterSkinData MonsterSkinDataActive
    {
        get => _monsterSkindataActive;
        set => _monsterSkindataActive = value;
    }

    public int GetSkillIDForSlot(int slot) => GetSkill(slot);

    /// <summary>Needs a race id made of digits.</summary>
    public MonsterBattleLogData GetLogData() => new()
    {
        raceID = int.Parse(monsterRaceID, CultureInfo.InvariantCulture),
        level = level,
        hp = (float)curHP / maxHP,
    };

    public void Serialize(PacketWriter writer)
    {
        writer.WriteString(nickname);
        writer.WriteString(monsterRaceID);
        writer.WriteString(monsterUID);
        writer.WritePacked(curHP);
        writer.WriteFloat(curMP);
        writer.WritePacked(maxHP);
        writer.WritePacked(maxMP);
        writer.WriteFloat(energyRecover);
        writer.WritePacked(level);
        writer.WritePacked(skillID1);
        writer.WritePacked(skillID2);
        writer.WritePacked(skillID3);
        writer.WritePacked(skillID4);
        writer.WritePacked(styleID);
        writer.WriteString(Json.Write(attributeLevels));
        _monsterSkindataActive.Serialize(writer);
        statistics.Serialize(writer);
    }

    public static MonsterDataInBattle Deserialize(PacketReader reader) => new()
    {
        nickname = reader.ReadString(),
        monsterRaceID = reader.ReadString(),
        monsterUID = reader.ReadString(),
        curHP = reader.ReadPackedInt(),
        curMP = reader.ReadFloat(),
        maxHP = reader.ReadPackedInt(),
        maxMP = reader.ReadPackedInt(),
        energyRecover = reader.ReadFloat(),
        level = reader.ReadPackedInt(),
        skillID1 = reader.ReadPackedInt(),
        skillID2 = reader.ReadPackedInt(),
        skillID3 = reader.ReadPackedInt(),
        skillID4 = reader.ReadPackedInt(),
        styleID = reader.ReadPackedInt(),
        attributeLevels = Json.Read<Dictionary<MonsterDef.Attribute, ModifiableIntStat>>(reader.ReadString()) ?? [],
        MonsterSkinDataActive = new(reader),
        statistics = MonsterStatistics.Deserialize(reader),
    };
}
