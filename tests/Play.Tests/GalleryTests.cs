/*
 * Takes a shot of each gallery page and gathers faults: complaints in the log and pictures of a
 * single colour. FindFaults opens the gallery if needed and takes the pages one by one, each with
 * a log of its own, so a complaint can be named with its page's address. Another test feeds it a
 * broken page to show that it notices, and the last one checks the sample player against the
 * game's tables.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using MonsterFive.Workshop;

namespace MonsterFive.Play.Tests;

/// <summary>Every page of the gallery, as a person would look through it.</summary>
[Trait("Duration", "Long")]
public sealed class GalleryTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    /// <summary>
    /// Static, because xUnit makes a new instance for each test while the gallery is to be opened
    /// once.
    /// </summary>
    private static bool _isOpen;

    [Fact]
    public void EveryPageDrawsWithoutAnErrorAndMissesNothing()
    {
        var faults = FindFaults(Entries.All);

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void AMistypedTextKeyOrAddressIsAFault()
    {
        var page = new Entry("Test", "Mistyped", Seconds: 0.1f, () =>
        {
            Assets.Load<Sprite>("Art/no_such_picture");
            var label = new UIObject("Label", Place.Fill) { Components = [new RichText(), new LocalizedText { key = "no_such_key" }] };
            return new UIObject("Page", Place.Fill) { Components = [new Canvas()], Children = [label] };
        });
        // This page is not among Entries.All, so its address has to be registered before a shot
        // can load it.
        window.Run(() => Scenes.Register(page.Address, () => [page.Make()]));

        var faults = FindFaults([page]);

        Assert.Contains(faults, fault => fault.Contains("no_such_key"));
        Assert.Contains(faults, fault => fault.Contains("no_such_picture"));
    }

    [Fact]
    public void TheSamplePlayerFitsTheGamesTables() => window.Run(() =>
    {
        // Comes before the recorder, so that complaints from opening are not blamed on the sample
        // player.
        Open();
        using var log = new LogRecorder();

        var player = SamplePlayer.Create();

        Assert.Empty(log.Complaints);
        // The four collections together must be as many as the record's inventory entries, so an
        // item dropped on the way from record to player shows up.
        var owned = player.MonsterPool.Count + player.Chests.Count + player.Eggs.Count + player.MonsterSkins.Count;
        Assert.Equal(SamplePlayer.CreateRecord().UserInventory!.Count, owned);
        Assert.All(player.Teams, team => Assert.Equal(MonsterTeamData.MAX_MONSTERS_PER_TEAM, team.monsterEntries.Count));
        Assert.Equal("chest-unlocking", player.ChestUnlocking);
        Assert.False(player.EggUnlocking!.unlocked);
    });

    private static void Open()
    {
        if (_isOpen)
            return;
        _isOpen = true;
        GameInitialization.OnBeforeSceneLoad();
        Shots.Open();
    }

    private List<string> FindFaults(IEnumerable<Entry> pages)
    {
        var faults = new List<string>();
        window.Run(() =>
        {
            Open();
            foreach (var entry in pages)
            {
                using var log = new LogRecorder();
                var beams = new List<Beam>();
                var shot = Take(entry, beams.Add);
                var complaints = log.Complaints.ToList();
                foreach (var beam in beams)
                    complaints.Remove(GetShapeWarning(beam));
                faults.AddRange(complaints.Select(line => $"{entry.Address}: {line}"));
                if (IsPlain(shot))
                    faults.Add($"{entry.Address}: shows nothing");
            }
        });
        return faults;
    }

    private static Picture Take(Entry entry, Action<Beam> onBeam)
    {
        // The beam listener is added when the page's scene has loaded; added now, it would be
        // lost. Both are removed after the shot, so later pages don't report to this one.
        Scenes.Loaded.Add(Listen);
        var shot = Shots.Take(entry);
        Scenes.Loaded.Remove(Listen);
        BattleEvents.ClientOnBeamSpawned.Remove(onBeam);
        return shot;

        // The page before this one takes the battle's listeners with it.
        void Listen(string scene) => BattleEvents.ClientOnBeamSpawned.Add(onBeam);
    }

    /// <summary>A beam's shape is sent before the beam, so the game warns of that one shape as unknown.</summary>
    private static string GetShapeWarning(Beam beam) =>
        $"Warning: OnEntityUpdated: Entity with id {beam.boundEntityId} not found. Creating a new one";

    /// <summary>
    /// Compares each pixel with the first one and stops at the first difference, so an evenly
    /// coloured picture counts as showing nothing.
    /// </summary>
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
