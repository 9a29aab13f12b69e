using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Writes pages as PNG files, from a window that nobody sees.</summary>
public static class Shots
{
    private const double FrameTime = 1 / 30.0;

    /// <param name="name">Only pages whose group and name contain it.</param>
    /// <returns>The program's exit code.</returns>
    public static int Write(string folder, string name)
    {
        var chosen = Entries.Choose(name);
        if (chosen.Length == 0)
            return 1;
        Directory.CreateDirectory(folder);
        Open();
        foreach (var entry in chosen)
        {
            var path = Path.Combine(folder, entry.Address + ".png");
            File.WriteAllBytes(path, Take(entry).ToPng());
            Console.WriteLine(path);
        }
        return 0;
    }

    /// <summary>Loads what pages need, and lets time pass frame by frame from now on.</summary>
    public static void Open()
    {
        Clock.Provider = new SteppedTime();
        for (var opening = Browser.Open(); !opening.IsCompleted;)
            Frame.Step(FrameTime);
    }

    public static Picture Take(Entry entry)
    {
        Scenes.Load(entry.Address);
        for (var time = 0.0; time < entry.Seconds; time += FrameTime)
            Frame.Step(FrameTime);
        var shot = Window.Capture();
        // Alerts outlive their page, and are answered in the frame after the press: neither may reach the next page.
        while (Alert.Current is { } alert)
        {
            alert.Press();
            Frame.Step(0);
        }
        return shot;
    }
}
