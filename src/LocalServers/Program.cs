using MonsterFive;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

if (args is ["export", var folder])
{
    Export.Write(folder);
    return 0;
}

// Whoever started the servers reads their standard output only for the line "ready".
var output = Console.Out;
Console.SetOut(Console.Error);
Log.MinimumType = LogType.Warning;
Application.Identifier = "MonsterFive.Servers";
try
{
    var settings = ServerSettings.Read(args);
    if (settings.DataFolder != null)
        Files.DataFolder = settings.DataFolder;
    await LocalServerProcess.Run(settings, output);
    return 0;
}
catch (Exception exception) when (exception is FormatException or IOException or InvalidDataException or System.Net.Sockets.SocketException)
{
    Log.Error("[LocalServers] " + exception.Message);
    return 1;
}
