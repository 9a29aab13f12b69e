using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Takes the place of the player's own folder until it is disposed, so that a measurement leaves nothing there.</summary>
internal sealed class ScratchFolder : IDisposable
{
    private readonly string _players = Files.DataFolder;

    public ScratchFolder() => Files.DataFolder = Path;

    public string Path { get; } = Directory.CreateTempSubdirectory("bench-").FullName;

    public void Dispose()
    {
        Files.DataFolder = _players;
        Directory.Delete(Path, recursive: true);
    }
}
