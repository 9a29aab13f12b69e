using System.Diagnostics;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>
/// Files by path. A relative path starts at the program's folder, so "Assets/…" is found from wherever the game
/// was started; backslashes count as slashes. What replaces a file is written beside it and then renamed over it. What the game writes is
/// for its owner's eyes only, in whatever folder; on Windows the folder's own rights hold, which keep others out of a user's profile.
/// </summary>
public static class Files
{
    /// <summary>Spreadsheets and some editors begin a text with it. <see cref="ReadText"/> skips it.</summary>
    public const char ByteOrderMark = '\uFEFF';

    /// <summary>Bytes that a start of the game needs at least.</summary>
    private const int MinRoom = 1 << 20;

    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    private static readonly TimeSpan ReplaceTimeout = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan CreateTimeout = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(5);

    private static string? _dataFolder;

    /// <summary>The folder that holds "Assets".</summary>
    public static string ProgramFolder { get; } = FindProgramFolder();

    /// <summary>The player's own folder, made when missing. A second game on one machine sets its own before anything else.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= FindDataFolder(Application.Identifier);
        set => _dataFolder = UseFolder(Path.GetFullPath(value));
    }

    public static string FullPath(string path) => Path.Combine(ProgramFolder, path.Replace('\\', '/'));

    public static bool Exists(string path) => File.Exists(FullPath(path));

    public static void Delete(string path) => File.Delete(FullPath(path));

    /// <summary>Opens a file for reading while others may write, rename or delete it.</summary>
    public static FileStream Open(string path) =>
        new(FullPath(path), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    public static string ReadText(string path)
    {
        using var reader = new StreamReader(Open(path), Utf8);
        return reader.ReadToEnd();
    }

    public static byte[] ReadBytes(string path)
    {
        using var stream = Open(path);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static void WriteText(string path, string text) => WriteBytes(path, Utf8.GetBytes(text));

    public static void WriteBytes(string path, ReadOnlySpan<byte> bytes)
    {
        var target = FullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var beside = $"{target}.{Guid.NewGuid():N}.tmp";
        try
        {
            using (var stream = OpenForOwner(beside, FileMode.CreateNew, FileAccess.Write))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            Replace(target, beside);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>Reads a small file, or makes it with this text. Processes that do so at the same moment all get the text of one.</summary>
    public static string ReadOrCreate(string path, string text)
    {
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(RetryPause))
        {
            try
            {
                using var stream = OpenForOwner(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
                if (stream.Length > 0)
                    return new StreamReader(stream, Utf8).ReadToEnd();
                stream.Write(Utf8.GetBytes(text));
                stream.Flush(flushToDisk: true);
                return text;
            }
            catch (IOException) when (waited.Elapsed < CreateTimeout)
            {
                // Another process has it open.
            }
        }
    }

    /// <summary>
    /// Makes a folder when missing. Throws a <see cref="DataFolderException"/> if it cannot take what a start of the game writes.
    /// </summary>
    public static void RequireRoom(string folder)
    {
        try
        {
            UseFolder(folder);
            var path = Path.Combine(folder, $"{Guid.NewGuid():N}.tmp");
            using var stream = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None, 0, FileOptions.DeleteOnClose);
            stream.Write(new byte[MinRoom]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException(folder, exception);
        }
    }

    /// <summary>Renames a damaged file, so that nothing overwrites it, and returns its new path.</summary>
    public static string SetAside(string path)
    {
        var source = FullPath(path);
        for (var number = 1; ; number++)
        {
            var aside = $"{source}.damaged{number}";
            if (File.Exists(aside))
                continue;
            File.Move(source, aside);
            return aside;
        }
    }

    /// <summary>
    /// The user's folder for a program, made when missing. Where that fails, <see cref="RequireRoom"/> does too, and names it.
    /// </summary>
    public static string FindDataFolder(string identifier)
    {
        var allPrograms = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify);
        var folder = Path.Combine(allPrograms, identifier);
        try
        {
            return UseFolder(folder);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("[Files] nothing can be saved: {0}", exception.Message);
            return folder;
        }
    }

    /// <summary>Windows refuses for as long as anybody reads the target, such as another game or a virus scanner.</summary>
    private static void Replace(string target, string source)
    {
        var waited = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                File.Move(source, target, overwrite: true);
                return;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException
                && OperatingSystem.IsWindows() && waited.Elapsed < ReplaceTimeout)
            {
                Thread.Sleep(RetryPause);
            }
        }
    }

    /// <summary>Keeps other processes out meanwhile, and other users for ever.</summary>
    private static FileStream OpenForOwner(string path, FileMode mode, FileAccess access)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    // The folder holds the id that the player's account goes by, so it is made for this user alone.
    private static string UseFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        return folder;
    }

    private static string FindProgramFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (Directory.Exists(Path.Combine(folder.FullName, "Assets")))
                return folder.FullName;
        }
        return AppContext.BaseDirectory;
    }
}
