using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>A temporary data folder that replaces the player's own until it is disposed, preferences included.</summary>
internal sealed class ScratchFolder : IDisposable
{
    private readonly string _formerFolder = Files.DataFolder;

    public ScratchFolder() => Use(Path);

    public string Path { get; } = Directory.CreateTempSubdirectory("monster-five-").FullName;

    public void Dispose()
    {
        Use(_formerFolder);
        Directory.Delete(Path, recursive: true);
    }

    private static void Use(string folder)
    {
        Preferences.Reload();
        Files.DataFolder = folder;
    }
}
