using MonsterFive.Engine;

namespace MonsterFive;

internal static class HudExit
{
    private const float FadeTime = 0.3f;

    /// <summary>Removes a part of the HUD for good: it takes no more taps, fades out, and then becomes inactive.</summary>
    public static void FadeAway(this SceneObject part)
    {
        if (!part.ActiveInHierarchy)
            return;
        foreach (var canvas in part.GetAllInChildren<Canvas>())
            canvas.TakesHits = false;
        // Its entrance may still be playing.
        part.Get<ClipPlayer>()?.Stop();
        part.FadeTo(0, FadeTime, Ease.InQuad).Then(() => part.Active = false);
    }
}
