namespace MonsterFive.Engine;

/// <summary>The window's settings. The window reads these at its start and whenever <see cref="Changed"/> tells.</summary>
public static class Display
{
    public static GameEvent Changed { get; } = new();

    /// <summary>
    /// Frames a second at most; 0 is no limit. With vertical sync the monitor's own rate counts instead, unless the window is minimised.
    /// </summary>
    public static int FrameCap { get; set => Set(ref field, value); } = 60;

    /// <summary>0 for no vertical sync. The window takes every higher count as 1.</summary>
    public static int VerticalSyncCount { get; set => Set(ref field, value); } = 1;

    public static bool VerticalSync
    {
        get => VerticalSyncCount > 0;
        set => VerticalSyncCount = value ? 1 : 0;
    }

    /// <summary>The window's own size in pixels. Everything in the game counts in 1920 × 1080 instead.</summary>
    public static (int Width, int Height) Resolution { get; set => Set(ref field, value); } = (1280, 720);

    public static bool FullScreen { get; set => Set(ref field, value); }

    /// <summary>Whether the screen may go to sleep while the game runs.</summary>
    public static bool MaySleep { get; set => Set(ref field, value); }

    public static int QualityLevel { get; set => Set(ref field, value); }

    /// <summary>The graphics driver's own name and version, once there is a window.</summary>
    public static string GraphicsVersion { get; set; } = "none";

    private static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed.Raise();
    }
}
