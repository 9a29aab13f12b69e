namespace MonsterFive.LocalServers;

/// <summary>
/// A lock file in the servers' data folder. Games that have found running servers share it, and servers that want to end need it
/// alone: so none end under a game that has not logged in yet, and none are found while they end. A killed process lets go of it.
/// </summary>
internal static class ServerLease
{
    private const string FileName = "users.lock";

    /// <summary>Throws an <see cref="IOException"/> while servers are ending.</summary>
    public static FileStream Share(string folder) =>
        new(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read);

    /// <summary>False while a game holds it.</summary>
    /// <param name="lease">None where no game has ever looked for servers, or where the disk fails.</param>
    public static bool TryTakeAlone(string folder, out FileStream? lease)
    {
        lease = null;
        try
        {
            lease = new(Path.Combine(folder, FileName), FileMode.Open, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (IOException)
        {
            return !IsHeld(folder);
        }
    }

    /// <summary>Whoever can share the file, but could not have it alone, shares it with a game.</summary>
    private static bool IsHeld(string folder)
    {
        try
        {
            using var lease = new FileStream(Path.Combine(folder, FileName), FileMode.Open, FileAccess.Read, FileShare.Read);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
