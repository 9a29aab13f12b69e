using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a monster has done in a battle: in all, and since it last came onto the field.</summary>
public class MonsterStatistics
{
    /// <summary>Seconds.</summary>
    public float totalTimeInBattle;
    public int totalDamageReceived;
    public int totalDamageDone;
    public float timeInCurrentBattle;
    public int damageReceivedInCurrentBattle;
    public int damageDoneInCurrentBattle;
    public bool turboUsed;
    public bool styleActivated;

    public void Reset()
    {
        totalTimeInBattle = timeInCurrentBattle = 0;
        totalDamageReceived = totalDamageDone = damageReceivedInCurrentBattle = damageDoneInCurrentBattle = 0;
        turboUsed = styleActivated = false;
    }

    public void Serialize(PacketWriter writer)
    {
        writer.WriteFloat(totalTimeInBattle);
        writer.WriteInt(totalDamageReceived);
        writer.WriteInt(totalDamageDone);
        writer.WriteFloat(timeInCurrentBattle);
        writer.WriteInt(damageReceivedInCurrentBattle);
        writer.WriteInt(damageDoneInCurrentBattle);
        writer.WriteBool(turboUsed);
        writer.WriteBool(styleActivated);
    }

    public static MonsterStatistics Deserialize(PacketReader reader) => new()
    {
        totalTimeInBattle = reader.ReadFloat(),
        totalDamageReceived = reader.ReadInt(),
        totalDamageDone = reader.ReadInt(),
        timeInCurrentBattle = reader.ReadFloat(),
        damageReceivedInCurrentBattle = reader.ReadInt(),
        damageDoneInCurrentBattle = reader.ReadInt(),
        turboUsed = reader.ReadBool(),
        styleActivated = reader.ReadBool(),
    };
}
