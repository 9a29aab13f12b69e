using System.Runtime.CompilerServices;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps tests out of the player's own data folder: each run starts with an empty one beside the test's program.</summary>
internal static class TestDataFolder
{
    [ModuleInitializer]
    internal static void Use()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "data");
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Files.DataFolder = folder;
    }
}
