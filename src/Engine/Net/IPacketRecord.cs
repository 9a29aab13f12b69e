namespace MonsterFive.Engine;

/// <summary>What travels on the battle connection as a message or in one.</summary>
public interface IPacketRecord
{
    /// <summary>Shows the archive each field, in the order in which they travel.</summary>
    void ExchangeFields(IPacketArchive archive);
}
