using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A request to the social server.</summary>
public class PlayerRequestBase
{
    /// <summary>Chosen by the client; the response carries it back.</summary>
    public uint id;
    public PlayerRequestTypes type;

    /// <summary>The request's one argument.</summary>
    public string CustomData = "";

    public static PlayerRequestBase Deserialize(BinaryReader reader)
    {
        var request = new PlayerRequestBase();
        request.ExchangeFields(new SocialReader(reader));
        return request;
    }

    public void Serialize(BinaryWriter writer) => ExchangeFields(new SocialWriter(writer));

    private void ExchangeFields(IArchive archive)
    {
        archive.UInt(ref id);
        archive.Enum(ref type);
        archive.Text(ref CustomData);
    }
}
