using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The animation of a gain: its icons fly into a counter, which then counts up.</summary>
public static class GainFlight
{
    private const int MaxTicks = 10;
    private const float TickTime = 0.125f;

    /// <summary>The extra scale of the counter in the middle of a tick.</summary>
    private const float BumpScale = 0.115f;

    /// <summary>Sends particles to a counter, which counts up in ticks from the first one's arrival.</summary>
    /// <param name="particles">Made by <see cref="UIParticlesToTarget.Build"/>. Their object is deactivated at the last tick.</param>
    public static void PlayCurrency(int prevAmount, int amount, ParticleSystem particles, CounterFace uiCounter, Vector3 origin,
        Vector3 target, string audioClipName)
    {
        uiCounter.Value = prevAmount + amount;
        // A loss has no animation.
        if (amount <= 0)
        {
            particles.Object.Active = false;
            return;
        }
        var numTicks = Math.Min(amount, MaxTicks);
        var tick = amount / numTicks;
        var ticks = 0;
        uiCounter.InFlight += amount;
        Launch(particles, numTicks, origin, target, () => uiCounter.Object.Tween(TickTime, Bump).Repeat(numTicks, Tick));

        void Bump(float share) => uiCounter.Object.LocalScale = new(1 + BumpScale * (1 - MathF.Cos(share * MathF.Tau)) / 2);

        void Tick()
        {
            ticks++;
            var isLast = ticks == numTicks;
            uiCounter.InFlight -= isLast ? amount - tick * (numTicks - 1) : tick;
            AudioManager.Instance.PlayOneShot(audioClipName);
            if (isLast)
                particles.Object.Active = false;
        }
    }

    /// <summary>Sets the panel back to the count before the gain, and counts up when the first particle arrives.</summary>
    /// <param name="particles">
    /// Made by <see cref="UIParticlesToTarget.Build"/>. Their object is deactivated when the last one has gone.
    /// </param>
    public static void PlayKnockOuts(int prevAmount, int amount, ParticleSystem particles, UIDailyChestPanel uiCounter, Vector3 origin,
        Vector3 target)
    {
        uiCounter.KnockOutsInFlight += amount;
        uiCounter.Initialize(GameManager.Instance.UserData, uiCounter.RewardWindow, prevAmount);
        Launch(particles, amount, origin, target, () => uiCounter.AddKOs(Math.Min(amount, uiCounter.KnockOutsInFlight)));
        particles.WaitFor(particles.Duration + particles.StartLifetime, () => particles.Object.Active = false);
    }

    /// <param name="rate">Particles a second.</param>
    private static void Launch(ParticleSystem particles, int rate, Vector3 origin, Vector3 target, Action arrived)
    {
        var flight = particles.Object.Get<UIParticlesToTarget>()!;
        flight.ClearEvents();
        flight.Initialize(target);
        flight.onParticleArrived.Add(arrived);
        particles.Object.Position = origin;
        particles.Rate = rate;
        particles.Restart();
    }
}
