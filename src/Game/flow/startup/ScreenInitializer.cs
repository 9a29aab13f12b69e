using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Caps the resolution of a full screen. A window keeps the size that the player gave it.</summary>
public sealed class ScreenInitializer : Component
{
    private const int MaxWidth = 1920;

    protected override void OnWake()
    {
        Log.Info("ScreenInitializer - current quality level : " + Display.QualityLevel);
        var (width, height) = Display.Resolution;
        if (!Display.FullScreen || width <= MaxWidth)
            return;
        Log.Info("ScreenInitializer - Screen Width too big : " + width);
        Display.Resolution = (MaxWidth, (int)((float)MaxWidth / width * height));
    }
}
