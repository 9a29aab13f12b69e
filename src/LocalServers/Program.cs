/*
 * Runs the local servers until they end, or with "export" and a folder only writes an export
 * there. Exit code 0 means success; 1 means one of the failures listed in the catch, logged by its
 * message.
 */
using System.Data.Common;
using System.Net.Sockets;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

// Whoever started the servers reads only the line "ready" from their standard output.
var output = Console.Out;
// Must follow the line that keeps the writer: from here Console.Out goes to standard error.
Console.SetOut(Console.Error);
Log.MinimumType = LogType.Warning;
Log.Handler = new ServerLog(Log.Handler);
Application.Identifier = LocalServerProcess.Identifier;
try
{
    if (args is ["export", var folder])
    {
        Export.Write(folder);
        return 0;
    }
    var settings = ServerSettings.Read(args);
    if (settings.DataFolder != null)
        Files.DataFolder = settings.DataFolder;
    await LocalServerProcess.Run(settings, output);
    return 0;
}
catch (Exception exception) when (exception
    is FormatException or IOException or UnauthorizedAccessException or InvalidDataException or SocketException or DbException)
{
    Log.Error("[LocalServers] " + exception.Message);
    return 1;
}
