using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Takes pictures of pages in a hidden window. Only the frames that are photographed are drawn.</summary>
public static class Shots
{
    private const double FrameTime = 1 / 30.0;

    public static void Write(string folder, IEnumerable<Entry> pages, bool asStrips)
    {
        Directory.CreateDirectory(folder);
        Open();
        foreach (var entry in pages)
        {
            var path = Path.Combine(folder, entry.Address + (asStrips ? "-strip.png" : ".png"));
            var picture = asStrips ? TakeStrip(entry) : Take(entry);
            File.WriteAllBytes(path, picture.ToPng());
            Console.WriteLine(path);
        }
    }

    /// <summary>Loads what pages need, and replaces the clock by a stepped one.</summary>
    public static void Open()
    {
        Clock.Provider = new SteppedTime();
        var opening = Browser.Open();
        while (!opening.IsCompleted)
            Frame.StepUndrawn(FrameTime);
        opening.GetAwaiter().GetResult();
    }

    /// <summary>The page at its <see cref="Entry.Seconds"/>. Missing content is logged as an error.</summary>
    public static Picture Take(Entry entry) => Photograph(entry, count: 1, shot => shot)[0];

    /// <summary>The page at even intervals from its <see cref="Entry.StripStart"/> to its <see cref="Entry.Seconds"/>.</summary>
    public static Picture TakeStrip(Entry entry) => ContactStrip.Join(Photograph(entry, ContactStrip.FrameCount, ContactStrip.Shrink));

    private static Picture[] Photograph(Entry entry, int count, Func<Picture, Picture> convert)
    {
        using var check = new MissingContentCheck();
        var start = count == 1 ? 0 : entry.StripStart;
        var seconds = entry.Seconds - start;
        var framesPerShot = Math.Max(1, (int)Math.Ceiling(seconds / FrameTime / count));
        var frameTime = count == 1 ? FrameTime : seconds / (double)(count * framesPerShot);
        var shots = new Picture[count];
        Scenes.Load(entry.Address);
        for (var time = 0.0; time < start; time += FrameTime)
            Frame.StepUndrawn(FrameTime);
        for (var i = 0; i < count; i++)
        {
            for (var frame = 1; frame < framesPerShot; frame++)
                Frame.StepUndrawn(frameTime);
            Frame.Step(frameTime);
            shots[i] = convert(Window.Capture());
        }
        check.LookAtLabels();
        DismissAlerts();
        return shots;
    }

    /// <summary>Alerts outlive their page, and are answered in the frame after the press: neither may reach the next page.</summary>
    private static void DismissAlerts()
    {
        while (Alert.Current is { } alert)
        {
            alert.Press();
            Frame.StepUndrawn(0);
        }
    }
}
