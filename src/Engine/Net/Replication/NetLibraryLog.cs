using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>Writes the network library's warnings, such as those about junk datagrams, to the log instead of the console.</summary>
internal sealed class NetLibraryLog : INetLogger
{
    public void WriteNet(NetLogLevel level, string str, params object[] args) =>
        Log.Warning("[NetServer] {0}", ConsoleLogHandler.Format(str, args));
}
