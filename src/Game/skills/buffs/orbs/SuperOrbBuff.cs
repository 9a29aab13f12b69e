/*
 * Handles the bounce itself and leaves other messages to the base; direction, angle and position
 * come from the server together.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Swings over its bearer, and bounces off the enemy and the floor.</summary>
public sealed class SuperOrbBuff : DamagingOrbBuff
{
    public void ChangeDirection() => Clockwise = Clockwise == 1 ? -1 : 1;

    public override void ReceiveMessage(PacketReader msg)
    {
        if (BaseOrbBuffMessage.PeekType(msg) != MessageType.BOUNCE)
        {
            base.ReceiveMessage(msg);
            return;
        }
        var bounce = msg.Read<BounceMessage>();
        Clockwise = bounce.clockwise;
        CurrentAngle = bounce.angle;
        // Moves the orb at once; skipped while its projectile is unknown.
        OrbProjectile?.Entity?.Position = bounce.bouncePosition;
    }
}
