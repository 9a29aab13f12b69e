using System.Globalization;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterController
{
    /// <summary>A change of a monster's hit points or energy, or a dodge or an interruption.</summary>
    public class DamageEventData : IPacketRecord
    {
        [Flags]
        public enum DamageFlags
        {
            None = 0,
            Dodged = 1,
            Deadly = 2,
            FromBuff = 4,
            FromSkill = 8,
            Heal = 16,
            Interrupted = 32,
            Critical = 64,
            Meow = 128,

            /// <summary>To be shown at <see cref="customPosition"/>.</summary>
            Positioned = 256,
            Energy = 512,
            Damage = 1024,
            DamageAbsortion = 2048,
        }

        public DamageFlags damageFlags;

        /// <summary>Hit points or energy.</summary>
        public int amount;

        /// <summary>Id of the skill or buff that caused it; -1 for none.</summary>
        public int skillOrBuffId;

        /// <summary>An icon in place of the skill's or buff's own; -1 for none.</summary>
        public int customIconIndex = -1;

        /// <summary>The hashed id of the monster that caused it.</summary>
        public int casterMonsterUID;
        public Vector3 customPosition;

        /// <summary>The monster has paid with hit points: a heal below 0, since whatever counts hits leaves heals out.</summary>
        public bool IsPrice => amount < 0 && HasFlag(DamageFlags.Heal);

        public void SetFlag(DamageFlags flag) => damageFlags |= flag;

        /// <summary>Whether all of these are set.</summary>
        public bool HasFlag(DamageFlags flags) => (damageFlags & flags) == flags;

        /// <summary>As it flies up over the monster.</summary>
        public override string ToString()
        {
            var number = amount.ToString(CultureInfo.InvariantCulture);
            if (HasFlag(DamageFlags.Heal))
                return $"<color=green>{number}</color>";
            if (HasFlag(DamageFlags.Dodged))
                return "Dodged!";
            if (HasFlag(DamageFlags.Interrupted) && !HasFlag(DamageFlags.Deadly))
                return amount <= 0 ? "\n<color=red>Interrupted!</color>" : number;
            return amount == 0 ? "" : number;
        }

        public static DamageEventData Deserialize(PacketReader reader) => reader.Read<DamageEventData>();

        public void Serialize(PacketWriter writer) => ExchangeFields(writer);

        public void ExchangeFields(IPacketArchive archive)
        {
            archive.Enum(ref damageFlags);
            archive.Packed(ref amount);
            archive.Packed(ref skillOrBuffId);
            archive.Packed(ref customIconIndex);
            archive.Packed(ref casterMonsterUID);
            archive.Vector(ref customPosition);
        }
    }
}
