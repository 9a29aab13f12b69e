using System.Globalization;

namespace MonsterFive.LocalServers;

/// <summary>The servers' command-line options.</summary>
public sealed class ServerSettings
{
    public ServerPorts Ports { get; private set; } = ServerPorts.Default;

    /// <summary>Holds the store. Other servers on the same machine need another one.</summary>
    public string? DataFolder { get; private set; }

    /// <summary>How many times faster than real battles, searches and bots run.</summary>
    public double Speed { get; private set; } = 1;

    /// <summary>Milliseconds of silence after which either end gives up a battle's connection; null for the usual ones.</summary>
    public int? BattleTimeout { get; private set; }

    /// <summary>Matches every player with a bot, so that many can play at once without influencing each other.</summary>
    public bool OnlyBots { get; private set; }

    /// <summary>The tutorial step at which new players begin.</summary>
    public string StartProgress { get; private set; } = "0";

    /// <summary>Throws a <see cref="FormatException"/> for unknown arguments.</summary>
    public static ServerSettings Read(IReadOnlyList<string> arguments)
    {
        var settings = new ServerSettings();
        if (arguments.Count % 2 != 0)
            throw new FormatException("Each option needs one value.");
        for (var i = 0; i < arguments.Count; i += 2)
            settings.Set(arguments[i], arguments[i + 1]);
        return settings;
    }

    private void Set(string option, string value)
    {
        switch (option)
        {
            case "--ports":
                Ports = ServerPorts.Read(value);
                break;
            case "--data":
                DataFolder = value;
                break;
            case "--speed":
                Speed = double.Parse(value, CultureInfo.InvariantCulture);
                break;
            case "--battle-timeout":
                BattleTimeout = int.Parse(value, CultureInfo.InvariantCulture);
                break;
            case "--only-bots":
                OnlyBots = bool.Parse(value);
                break;
            case "--start-progress":
                StartProgress = int.Parse(value, CultureInfo.InvariantCulture).ToString();
                break;
            default:
                throw new FormatException($"There is no option {option}.");
        }
    }
}
