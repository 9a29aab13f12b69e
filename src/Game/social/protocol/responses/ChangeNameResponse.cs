/*
 * Answers a name change with a code that tells a name that is not available from a profane one.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public class ChangeNameResponse : PlayerResponseBase
{
    public DisplayNameErrorCodes ErrorCode;

    public ChangeNameResponse() => type = PlayerRequestTypes.ChangeDisplayName;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Enum(ref ErrorCode);
    }
}
