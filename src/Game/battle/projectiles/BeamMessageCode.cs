/*
 * Tells the receiver which BeamMessage handler a packet is meant for.
 */
namespace MonsterFive;

public static class BeamMessageCode
{
    public const ushort Created = 500;
    public const ushort Destroyed = 502;
}
