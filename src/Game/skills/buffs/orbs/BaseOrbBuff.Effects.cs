/*
 * Turns the server's messages into orb state or visible effects. ReceiveMessage looks at the type
 * first, then either stores the projectile's id and angle or starts an effect. Both kinds of
 * effect go through PlayOnView, which waits for the orb's view, as a message can arrive before the
 * view exists.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server's messages, and the effects that they ask for.</summary>
public partial class BaseOrbBuff
{
    /// <summary>The custom event of an orb that ends without an impact.</summary>
    public const string DisappearEvent = "Disappear";

    /// <summary>How many frames an effect waits for the orb's view.</summary>
    private const int ImpactFrames = 501;
    private const int CustomEventFrames = 61;

    public enum MessageType
    {
        CREATION,
        PLAY_IMPACT,
        PLAY_CUSTOM_EVENT,
        BOUNCE,
    }

    /// <summary>Null until the arena shows the orb.</summary>
    public ProjectileView? OrbProjectileView => field ??= OrbProjectile is { } projectile
        ? Scenes.FindAll<ProjectileView>().Find(view => view.BoundEntityId == projectile.boundEntityId)
        : null;

    public override void ReceiveMessage(PacketReader msg)
    {
        // PeekType rewinds the reader, so each case reads its message from the head on. BOUNCE has
        // no case here; SuperOrbBuff takes it beforehand.
        switch (BaseOrbBuffMessage.PeekType(msg))
        {
            case MessageType.PLAY_CUSTOM_EVENT:
                var custom = msg.Read<PlayCustomEventMessage>();
                PlayCustomEvent(custom.eventName);
                break;
            case MessageType.PLAY_IMPACT:
                PlayImpactFX();
                break;
            case MessageType.CREATION:
                var creation = msg.Read<OrbCreationMessage>();
                // From this id OrbProjectile finds the projectile; without it the lookup gives
                // null.
                _orbEntityId = creation.entityId;
                CurrentAngle = creation.currentAngle;
                break;
        }
    }

    public void PlayImpactFX() => PlayOnView(
        view => view.PlayImpactEffect(OrbProjectile!.Position),
        ImpactFrames,
        "[BaseOrbBuff - PlayImpactFX] - Couldn't find the projectileView of this orb").Forget();

    public void PlayCustomEvent(string name) => PlayOnView(
        view => view.PlayCustomEvent(name).Forget(),
        CustomEventFrames,
        "[BaseOrbBuff - PlayCustomEvent] - Couldn't find the projectileView of this orb").Forget();

    /// <summary>Ends the orb with its impact effect.</summary>
    protected void Burst()
    {
        // Comes before Stop: with the view already there, the effect starts within this call.
        PlayImpactFX();
        Stop();
    }

    private async Task PlayOnView(Action<ProjectileView> play, int frames, string error)
    {
        if (battleView is not { } arena)
            return;
        // A null view is not cached, so each pass searches again, until the frames run out.
        for (; frames > 0 && OrbProjectileView == null && !arena.IsDestroyed; frames--)
            await Wait.ForNextFrame();
        // The arena can go away during the wait, and that is no error.
        if (arena.IsDestroyed)
            return;
        if (OrbProjectileView is { } view)
            play(view);
        else
            Log.Error(error);
    }
}
