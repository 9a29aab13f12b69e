using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>Brings the network library's complaints, such as those about junk datagrams, into the log. On its own it writes to the console.</summary>
internal sealed class NetLibraryLog : INetLogger
{
    public void WriteNet(NetLogLevel level, string str, params object[] args) =>
        Log.Warning("[NetServer] {0}", ConsoleLogHandler.Format(str, args));
}
