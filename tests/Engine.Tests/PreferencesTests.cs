/*
 * Checks the stored preferences against a real file in a temporary folder. Preferences and
 * Files.DataFolder are static, so the constructor points them at the folder and Dispose puts them
 * back. Reload plays the part of a restart: it forgets what is in memory, and the next read comes
 * from the file.
 */
using Microsoft.Extensions.Time.Testing;

namespace MonsterFive.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly string _before = Files.DataFolder;

    public PreferencesTests()
    {
        // Reload comes before the folder changes, here and in Dispose, because values set just
        // before a Reload are in the file after it. The other way round, one folder's values could
        // land in the other.
        Preferences.Reload();
        Files.DataFolder = _folder.Path;
    }

    public void Dispose()
    {
        Preferences.Reload();
        Preferences.WriteClock = TimeProvider.System;
        Files.DataFolder = _before;
        _folder.Dispose();
    }

    private string Stored => _folder.File("preferences.json");

    [Fact]
    public void ValuesOutliveTheProcess()
    {
        Preferences.SetInt("MasterVolume", 40);
        Preferences.SetText("Date", "2026-01-02T03:04:05Z");
        Preferences.SetText("Number", "12");
        Preferences.Reload();
        Assert.Equal(40, Preferences.GetInt("MasterVolume", 100));
        Assert.Equal("2026-01-02T03:04:05Z", Preferences.GetText("Date"));
        Assert.Equal("12", Preferences.GetText("Number"));
        // Text that looks like a number stays text, so asking for an int gives the default.
        Assert.Equal(3, Preferences.GetInt("Number", 3));
        Assert.False(Preferences.Has("SoundVolume"));
    }

    /// <summary>The device's id in it is the only key to the player's account, and the folder may be one that others can read.</summary>
    [Fact]
    public void OnlyTheOwnerReadsThem()
    {
        // Windows has no Unix file modes, and asking for one there throws.
        if (OperatingSystem.IsWindows())
            return;
        Preferences.SetText("DeviceId", "secret");
        Preferences.Save();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Stored));
    }

    [Fact]
    public void ChangesAreWrittenWithinASecond()
    {
        var time = new FakeTimeProvider();
        Preferences.WriteClock = time;
        // The second round shows that a write is scheduled again after the first one has been
        // done.
        for (var change = 1; change <= 2; change++)
        {
            Preferences.SetInt("change", change);
            time.Advance(TimeSpan.FromSeconds(1));
            Assert.Contains($": {change}", File.ReadAllText(Stored));
        }
    }

    /// <summary>
    /// An empty file, one that breaks off, a value of a kind that isn't stored, and bytes that are
    /// no JSON.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\": 1, \"b\"")]
    [InlineData("{\"a\": [1]}")]
    [InlineData("\0\0\0\0")]
    public void DamagedFileIsKeptAsideWithOneLine(string content)
    {
        File.WriteAllText(Stored, content);
        using (var log = new LogRecorder())
        {
            // The first read loads the file, so this is where the damage is noticed and logged.
            Assert.Equal(5, Preferences.GetInt("a", 5));
            Assert.Single(log.Lines);
        }
        Preferences.SetInt("a", 6);
        Preferences.Reload();
        Assert.Equal(6, Preferences.GetInt("a"));
        // The damaged content has moved to a numbered name, so writing the new value did not
        // destroy it.
        Assert.Equal(content, File.ReadAllText(Stored + ".damaged1"));
    }
}
