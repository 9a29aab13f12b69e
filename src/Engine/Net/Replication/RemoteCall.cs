namespace MonsterFive.Engine;

/// <summary>
/// A method that one side calls and the other runs. Declare each as a static field of its component, named for what has happened;
/// the lambda runs on the receiving side.
/// <code>
/// private static readonly ToAll&lt;Battle, int&gt; ResultSet =
///     new(nameof(RpcSetResult), Wire.Int, (battle, result) => battle._result = result);
///
/// public void RpcSetResult(int result) => ResultSet.Send(this, result);
/// </code>
/// </summary>
public abstract class RemoteCall
{
    private static readonly Dictionary<uint, RemoteCall> ById = [];

    private protected RemoteCall(Type type, CallKind kind, string method)
    {
        Kind = kind;
        Method = method;
        Id = IdOf(type.Name, kind, method);
        ById.Add(Id, this);
    }

    internal CallKind Kind { get; }

    internal string Method { get; }

    internal uint Id { get; }

    internal static uint IdOf(string type, CallKind kind, string method)
    {
        var hash = 0u;
        foreach (var character in $"{type}:{kind}:{method}")
            hash = unchecked(hash * 31 + character);
        return hash;
    }

    internal static RemoteCall? Find(uint id) => ById.GetValueOrDefault(id);

    /// <summary>Reads the arguments and runs the method. False if the object is of another type.</summary>
    internal abstract bool Run(NetworkComponent target, PacketReader reader);

    private protected bool MaySend()
    {
        if (Kind == CallKind.Cmd ? NetClient.IsActive : NetServer.IsActive)
            return true;
        Log.Error(Kind switch
        {
            CallKind.Cmd => "Command function {0} called on server.",
            CallKind.Rpc => "RPC Function {0} called on client.",
            _ => "TargetRPC Function {0} called on client.",
        }, Method);
        return false;
    }

    private protected void Send<T>(NetworkComponent target, NetServerConnection? receiver, T arguments, Action<PacketWriter, T> write)
    {
        var message = (Call: this, target.NetId, Arguments: arguments, Write: write);
        switch (Kind)
        {
            case CallKind.Cmd:
                NetClient.Send(NetMessage.Command, message, Write);
                break;
            case CallKind.Rpc:
                NetServer.Send(target.Observers, NetMessage.RemoteCall, message, Write);
                break;
            default:
                if (receiver != null)
                    NetServer.Send(receiver, NetMessage.RemoteCall, message, Write);
                break;
        }

        static void Write(PacketWriter writer, (RemoteCall Call, uint NetId, T Arguments, Action<PacketWriter, T> Write) message)
        {
            writer.WritePacked(message.Call.Id);
            writer.WritePacked(message.NetId);
            message.Write(writer, message.Arguments);
        }
    }
}

/// <inheritdoc cref="RemoteCall"/>
public abstract class RemoteCall<TObject, T> : RemoteCall where TObject : NetworkComponent
{
    private readonly Wire<T> _wire;
    private readonly Action<TObject, T> _run;

    private protected RemoteCall(CallKind kind, string method, Wire<T> wire, Action<TObject, T> run) : base(typeof(TObject), kind, method)
    {
        _wire = wire;
        _run = run;
    }

    public void Send(TObject target, T arguments = default!) => Send(target, target.Owner, arguments);

    internal override bool Run(NetworkComponent target, PacketReader reader)
    {
        if (target is not TObject receiver)
            return false;
        _run(receiver, _wire.Read(reader));
        return true;
    }

    private protected void Send(TObject target, NetServerConnection? receiver, T arguments)
    {
        if (MaySend())
            Send(target, receiver, arguments, _wire.Write);
    }
}

/// <summary>The server calls it, and every client that knows the object runs it.</summary>
public sealed class ToAll<TObject, T>(string method, Wire<T> wire, Action<TObject, T> run)
    : RemoteCall<TObject, T>(CallKind.Rpc, method, wire, run) where TObject : NetworkComponent;

/// <inheritdoc cref="ToAll{TObject, T}"/>
public sealed class ToAll<TObject>(string method, Action<TObject> run)
    : RemoteCall<TObject, ValueTuple>(CallKind.Rpc, method, Wire.Nothing, (target, _) => run(target)) where TObject : NetworkComponent;

/// <summary>The server calls it, and the client that owns the object runs it.</summary>
public sealed class ToOwner<TObject, T>(string method, Wire<T> wire, Action<TObject, T> run)
    : RemoteCall<TObject, T>(CallKind.TargetRpc, method, wire, run) where TObject : NetworkComponent
{
    /// <summary>For an object that every client owns a part of.</summary>
    public void SendTo(NetServerConnection receiver, TObject target, T arguments) => Send(target, receiver, arguments);
}

/// <summary>The client that owns the object calls it, and the server runs it.</summary>
public sealed class ToServer<TObject, T>(string method, Wire<T> wire, Action<TObject, T> run)
    : RemoteCall<TObject, T>(CallKind.Cmd, method, wire, run) where TObject : NetworkComponent;
