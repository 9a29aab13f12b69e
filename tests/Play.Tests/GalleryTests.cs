using MonsterFive.Engine;
using MonsterFive.Gallery;

namespace MonsterFive.Play.Tests;

/// <summary>Every page of the gallery, as a person would look through it.</summary>
public sealed class GalleryTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    [Fact]
    public void EveryPageDrawsWithoutAnError()
    {
        var faults = new List<string>();
        window.Run(() =>
        {
            GameInitialization.OnBeforeSceneLoad();
            Shots.Open();
            foreach (var entry in Entries.All)
            {
                using var log = new LogRecorder();
                var shot = Shots.Take(entry);
                faults.AddRange(log.Lines.Where(line => !line.StartsWith("Log:")).Select(line => $"{entry.Address}: {line}"));
                if (IsPlain(shot))
                    faults.Add($"{entry.Address}: shows nothing");
            }
        });

        Assert.Empty(faults);
    }

    private static bool IsPlain(Picture picture)
    {
        for (var i = 0; i < picture.Width * picture.Height; i++)
        {
            if (picture[i % picture.Width, i / picture.Width] != picture[0, 0])
                return false;
        }
        return true;
    }
}
