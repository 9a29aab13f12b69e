using System.Diagnostics;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>
/// Another program of the game, running beside this one. Its standard input closes when this process ends, however that comes
/// about, so the child can tell when it is no longer needed.
/// </summary>
public sealed class ChildProgram : IDisposable
{
    private readonly Process _process;

    /// <param name="assembly">The program's file, beside this one's.</param>
    /// <param name="readError">Takes the lines of its standard error, on a worker thread. Without it they go to this process's.</param>
    public ChildProgram(string assembly, IEnumerable<string> arguments, Action<string>? readError = null)
    {
        string[] command = [.. CommandFor(Path.Combine(AppContext.BaseDirectory, assembly)), .. arguments];
        _process = Process.Start(new ProcessStartInfo(command[0], command[1..])
        {
            CreateNoWindow = true,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = readError != null,
        })!;
        FirstLine = _process.StandardOutput.ReadLineAsync();
        if (readError != null)
            ReadLines(_process.StandardError, readError).Forget();
    }

    public int Id => _process.Id;

    /// <summary>What the child prints first; null if it prints nothing.</summary>
    public Task<string?> FirstLine { get; }

    /// <summary>Tells the child that it may end, and does not wait for it.</summary>
    public void Dispose()
    {
        _process.StandardInput.Close();
        _process.Dispose();
    }

    public bool WaitForExit(TimeSpan timeout)
    {
        _process.StandardInput.Close();
        return _process.WaitForExit(timeout);
    }

    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    private static Task ReadLines(StreamReader reader, Action<string> read) => Task.Run(async () =>
    {
        while (await reader.ReadLineAsync() is { } line)
            read(line);
    });

    /// <summary>A published game has .NET in its own folder, and a launcher for each program. Otherwise "dotnet" runs them.</summary>
    private static string[] CommandFor(string assembly)
    {
        var runtime = RuntimeEnvironment.GetRuntimeDirectory();
        var extension = OperatingSystem.IsWindows() ? ".exe" : null;
        var isPublished = Path.GetRelativePath(AppContext.BaseDirectory, runtime) == ".";
        return isPublished
            ? [Path.ChangeExtension(assembly, extension)]
            : [Path.GetFullPath(Path.Combine(runtime, "../../../dotnet" + extension)), assembly];
    }
}
