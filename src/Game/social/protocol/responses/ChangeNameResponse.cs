namespace MonsterFive;

public class ChangeNameResponse : PlayerResponseBase
{
    public DisplayNameErrorCodes ErrorCode;

    public ChangeNameResponse() => type = PlayerRequestTypes.ChangeDisplayName;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ErrorCode);
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        ErrorCode = (DisplayNameErrorCodes)reader.ReadByte();
    }
}
