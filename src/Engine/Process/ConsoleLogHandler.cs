using System.Text.RegularExpressions;

namespace MonsterFive.Engine;

/// <summary>Writes log lines to the console, without their colour tags.</summary>
public sealed partial class ConsoleLogHandler : ILogHandler
{
    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Write(type, Format(format, args));

    public void LogException(Exception exception, object? context) => Write(LogType.Exception, exception.ToString());

    /// <summary>Fills in the arguments. A malformed format comes back raw, so that logging never throws.</summary>
    public static string Format(string format, object?[] args)
    {
        if (args.Length == 0)
            return format;
        try
        {
            return string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            return format;
        }
    }

    private static void Write(LogType type, string text)
    {
        var writer = type is LogType.Log or LogType.Warning ? Console.Out : Console.Error;
        try
        {
            writer.WriteLine(ColorTag().Replace(text, ""));
        }
        catch (IOException)
        {
            // A terminal that was closed takes no more lines, nor does a file on a full disk.
        }
    }

    [GeneratedRegex("</?color(=[^>]*)?>")]
    private static partial Regex ColorTag();
}
