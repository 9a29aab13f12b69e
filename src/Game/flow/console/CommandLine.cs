/*
 * Turns a typed line into a delegate call. Execute splits the line into words, looks up the first
 * as the command name and converts the rest to the types of the delegate's parameters. The same
 * parameter list yields the usage text, so a command needs no description of its own. Commands
 * must be added before they are typed.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The command interpreter of the developer console. "help" lists the commands.</summary>
public sealed partial class CommandLine
{
    /// <summary>
    /// Names ignore case, so two that differ in case alone clash and the second Add throws. The
    /// order of adding is the order in which help lists them.
    /// </summary>
    private readonly OrderedDictionary<string, Delegate> _commands = new(StringComparer.OrdinalIgnoreCase);

    public CommandLine() => Add("help", ShowHelp);

    /// <param name="operation">Takes texts, integers and floats. The error of a task that it returns is logged.</param>
    public void Add(string name, Delegate operation) => _commands.Add(name, operation);

    /// <summary>Runs a typed line. Spaces separate the arguments; double quotes keep a text together.</summary>
    public void Execute(string line)
    {
        // The line popup "Hi there" ok gives the words popup, Hi there and ok, without the quotes.
        // A pair of quotes with nothing between them gives an empty text, which still counts as an
        // argument.
        var words = Words().Matches(line).Select(match => match.Groups["word"].Value).ToArray();
        if (words.Length == 0)
            return;
        if (!_commands.TryGetValue(words[0], out var operation))
        {
            Log.Warning($"There is no command \"{words[0]}\". Type \"help\" for a list.");
            return;
        }
        if (ParseArguments(words[1..], operation.Method.GetParameters()) is not { } arguments)
        {
            Log.Warning("Usage: " + Describe(words[0], operation));
            return;
        }
        try
        {
            (operation.DynamicInvoke(arguments) as Task)?.Forget();
        }
        catch (TargetInvocationException exception)
        {
            // DynamicInvoke wraps what the command throws, so the inner exception is the one worth
            // logging.
            Log.Exception(exception.InnerException!);
        }
    }

    private static object?[]? ParseArguments(string[] words, ParameterInfo[] parameters)
    {
        // The count must match exactly, because optional parameters get no default here.
        if (words.Length != parameters.Length)
            return null;
        var arguments = words.Zip(parameters, (word, parameter) => Parse(word, parameter.ParameterType)).ToArray();
        // A null marks a word that failed to parse. Text arguments are never null, so one null
        // means that the whole line is rejected and the usage shown.
        return arguments.Contains(null) ? null : arguments;
    }

    private static object? Parse(string word, Type type)
    {
        if (type == typeof(int))
            return int.TryParse(word, CultureInfo.InvariantCulture, out var integer) ? integer : null;
        // The invariant culture makes 0.5 valid whatever the system's language. This style accepts
        // no thousands separators, so 1,000 is refused.
        if (type == typeof(float))
            return float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
        return word;
    }

    private static string Describe(string name, Delegate operation)
    {
        var parameters = operation.Method.GetParameters();
        return name + string.Concat(parameters.Select(parameter => $" [{parameter.Name}: {DescribeType(parameter.ParameterType)}]"));
    }

    private static string DescribeType(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 => "integer",
        TypeCode.Single => "number",
        _ => "text",
    };

    private void ShowHelp() =>
        Log.Info("Commands: " + string.Join(", ", _commands.Select(command => Describe(command.Key, command.Value))));

    [GeneratedRegex("""
        "(?<word>[^"]*)"|(?<word>\S+)
        """)]
    private static partial Regex Words();
}
