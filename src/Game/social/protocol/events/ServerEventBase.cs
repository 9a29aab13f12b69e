using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// An event that the social server pushes. A writer emits the whole message; a reader starts behind the two type bytes.
/// </summary>
public abstract class ServerEventBase(ServerEventTypes type)
{
    public void Serialize(BinaryWriter writer)
    {
        writer.Write((byte)NetMessageTypes.ServerEvent);
        writer.Write((byte)type);
        ExchangeFields(new SocialWriter(writer));
    }

    public void Deserialize(BinaryReader reader) => ExchangeFields(new SocialReader(reader));

    /// <summary>Shows the archive each field, in the order in which they travel.</summary>
    protected abstract void ExchangeFields(IArchive archive);
}
