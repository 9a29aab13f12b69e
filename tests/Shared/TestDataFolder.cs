using System.Runtime.CompilerServices;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps tests out of the player's own data folder: each process starts with an empty one.</summary>
internal static class TestDataFolder
{
    [ModuleInitializer]
    internal static void Use()
    {
        var folder = Directory.CreateTempSubdirectory("monster-five-tests-").FullName;
        RunCleanup.Add(() => Directory.Delete(folder, recursive: true));
        Files.DataFolder = folder;
    }
}
