using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>
/// A lock file that servers hold for as long as they run on a data folder, and their note of the ports that they have opened. So no
/// second ones start on the same store, however slowly the first answer. A killed process lets go of the lock.
/// </summary>
internal static class StoreClaim
{
    private const string LockFileName = "servers.lock";
    private const string PortsFileName = "ports";

    /// <summary>Null if other servers hold it.</summary>
    public static FileStream? TryTake(string folder)
    {
        var path = Path.Combine(folder, LockFileName);
        try
        {
            return new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    public static bool IsTaken(string folder)
    {
        using var claim = TryTake(folder);
        return claim == null;
    }

    public static void WritePorts(string folder, ServerPorts ports) =>
        Files.WriteText(Path.Combine(folder, PortsFileName), ports.ToString());

    /// <summary>Those of the servers that were ready last; null if there is no note that can be read.</summary>
    public static ServerPorts? ReadPorts(string folder)
    {
        var path = Path.Combine(folder, PortsFileName);
        try
        {
            return Files.Exists(path) ? ServerPorts.Read(Files.ReadText(path)) : null;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or IOException)
        {
            return null;
        }
    }
}
