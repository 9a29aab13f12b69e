namespace MonsterFive.Engine;

/// <summary>The direction of a remote call. The names are part of a call's identifier on the wire.</summary>
internal enum CallKind
{
    /// <summary>A client asks the server.</summary>
    Cmd,

    /// <summary>The server tells all who see the object.</summary>
    Rpc,

    /// <summary>The server tells the object's owner.</summary>
    TargetRpc,
}
