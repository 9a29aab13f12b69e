using MonsterFive.Engine;

namespace MonsterFive;

public partial class Battle
{
    /// <summary>What a player takes home from a battle.</summary>
    public class BattleRewardData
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

        public void Serialize(PacketWriter writer)
        {
            writer.WritePacked(gold);
            writer.WriteString(chestType);
            writer.WritePacked(chestId);
            writer.WritePacked(famePoints);
            writer.WritePacked(koCount);
        }

        public static BattleRewardData Deserialize(PacketReader reader) => new()
        {
            gold = reader.ReadPackedInt(),
            chestType = reader.ReadString(),
            chestId = reader.ReadPackedInt(),
            famePoints = reader.ReadPackedInt(),
            koCount = reader.ReadPackedInt(),
        };
    }
}
