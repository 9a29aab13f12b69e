namespace MonsterFive;

/// <summary>News that the social server sends unasked. A writer emits the whole message; a reader starts behind the two type bytes.</summary>
public abstract class ServerEventBase
{
    public virtual void Serialize(BinaryWriter writer) => writer.Write((byte)NetMessageTypes.ServerEvent);

    public abstract void Deserialize(BinaryReader reader);
}
