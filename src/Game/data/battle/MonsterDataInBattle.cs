using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster in a battle, as the server sends it.</summary>
public class MonsterDataInBattle : MonsterData, IPacketRecord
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

    public static MonsterDataInBattle Deserialize(PacketReader reader) => reader.Read<MonsterDataInBattle>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        archive.Text(ref nickname);
        archive.Text(ref monsterRaceID);
        archive.Text(ref monsterUID);
        archive.Packed(ref curHP);
        archive.Float(ref curMP);
        archive.Packed(ref maxHP);
        archive.Packed(ref maxMP);
        archive.Float(ref energyRecover);
        archive.Packed(ref level);
        archive.Packed(ref skillID1);
        archive.Packed(ref skillID2);
        archive.Packed(ref skillID3);
        archive.Packed(ref skillID4);
        archive.Packed(ref styleID);
        archive.Json(ref attributeLevels);
        _monsterSkindataActive.ExchangeFields(archive);
        statistics.ExchangeFields(archive);
    }
}
