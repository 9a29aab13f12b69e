namespace MonsterFive;

/// <summary>A request to the social server.</summary>
public class PlayerRequestBase
{
    /// <summary>Chosen by the client; the response carries it back.</summary>
    public uint id;
    public PlayerRequestTypes type;

    /// <summary>The request's one argument.</summary>
    public string CustomData = "";

    public static PlayerRequestBase Deserialize(BinaryReader reader) => new()
    {
        id = reader.ReadUInt32(),
        type = (PlayerRequestTypes)reader.ReadByte(),
        CustomData = reader.ReadString(),
    };

    public virtual void Serialize(BinaryWriter writer)
    {
        writer.Write(id);
        writer.Write((byte)type);
        writer.WriteText(CustomData);
    }
}
