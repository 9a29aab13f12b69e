using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A replicated object without state, through which a server decides which connections see the objects of a room.</summary>
public sealed class RoomMember : NetworkComponent
{
    public Func<NetServerConnection, bool>? checkObserverDelegate;

    /// <summary>Gets the set to fill, and whether it is filled for the first time.</summary>
    public Func<HashSet<NetServerConnection>, bool, bool>? rebuildObserversDelegate;

    /// <summary>Whether a connection sees the object. Without a delegate every one does.</summary>
    public bool OnCheckObserver(NetServerConnection connection) => checkObserverDelegate?.Invoke(connection) ?? true;

    /// <summary>False when the set was left as it is, as it is without a delegate.</summary>
    public bool OnRebuildObservers(HashSet<NetServerConnection> observers, bool initialize) =>
        rebuildObserversDelegate?.Invoke(observers, initialize) ?? false;
}
