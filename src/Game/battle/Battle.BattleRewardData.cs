using MonsterFive.Engine;

namespace MonsterFive;

public partial class Battle
{
    /// <summary>What a player takes home from a battle.</summary>
    public class BattleRewardData : IPacketRecord
    {
        public int gold;

        /// <summary>Empty without a chest.</summary>
        public string chestType = "";

        /// <summary>Id of the chest's kind.</summary>
        public int chestId;

        /// <summary>The size of the change: the winner gains it, the loser loses it.</summary>
        public int famePoints;
        public int koCount;

        public bool ContainsChest() => !string.IsNullOrEmpty(chestType);

        public static BattleRewardData Deserialize(PacketReader reader) => reader.Read<BattleRewardData>();

        public void Serialize(PacketWriter writer) => ExchangeFields(writer);

        public void ExchangeFields(IPacketArchive archive)
        {
            archive.Packed(ref gold);
            archive.Text(ref chestType);
            archive.Packed(ref chestId);
            archive.Packed(ref famePoints);
            archive.Packed(ref koCount);
        }
    }
}
