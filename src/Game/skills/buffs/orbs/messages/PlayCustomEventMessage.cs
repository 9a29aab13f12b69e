using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks for one of the named effects of the orb's record.</summary>
public sealed class PlayCustomEventMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.PLAY_CUSTOM_EVENT)
{
    public string eventName = "";

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Text(ref eventName);
    }
}
