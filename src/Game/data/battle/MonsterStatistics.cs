/*
 * Keeps two sets of battle counters, with two flags, and exchanges them with a packet. Serialize
 * hands its writer to ExchangeFields, whose ref parameters let one field list serve both
 * directions. MonsterDataInBattle ends its own record with the same call, so a change here alters
 * that record too.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a monster has done in a battle: in all, and since it last came onto the field.</summary>
public class MonsterStatistics : IPacketRecord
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

    /// <summary>
    /// Clears both sets and the flags, not only the counters of the current stay on the field.
    /// </summary>
    public void Reset()
    {
        totalTimeInBattle = timeInCurrentBattle = 0;
        totalDamageReceived = totalDamageDone = damageReceivedInCurrentBattle = damageDoneInCurrentBattle = 0;
        turboUsed = styleActivated = false;
    }

    public static MonsterStatistics Deserialize(PacketReader reader) => reader.Read<MonsterStatistics>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        // The order and type of these calls are the packet layout, so both ends must agree on
        // them.
        archive.Float(ref totalTimeInBattle);
        archive.Int(ref totalDamageReceived);
        archive.Int(ref totalDamageDone);
        archive.Float(ref timeInCurrentBattle);
        archive.Int(ref damageReceivedInCurrentBattle);
        archive.Int(ref damageDoneInCurrentBattle);
        archive.Bool(ref turboUsed);
        archive.Bool(ref styleActivated);
    }
}
