/*
 * Works out the base address of the development back end once and joins it with the route of each
 * call. GetFullUrl runs InitializeSettings first, which fills the static field from the file or,
 * when the file gives no address, from this machine's name. The value then stays until Forget
 * clears it.
 */
using IniParser.Exceptions;
using IniParser.Parser;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Where the development back end answers: "BaseURL" under "URL" in "TestBackendConfig.ini" of the data folder.</summary>
public static class BackendSettings
{
    private static string? _baseUrl;

    private static string FilePath => Path.Combine(Files.DataFolder, "TestBackendConfig.ini");

    public static string GetFullUrl(string route)
    {
        InitializeSettings();
        // Plain joining: no slash is put in between, so the route has to begin with one.
        return _baseUrl + route;
    }

    /// <summary>Reads the file, once in a process.</summary>
    public static void InitializeSettings()
    {
        if (_baseUrl != null)
            return;
        _baseUrl = ReadBaseUrl() ?? $"http://{Device.MachineName}:3000";
        Log.Info("[TestBackendHttp] Initializing Test backend settings. BaseURL: " + _baseUrl);
    }

    internal static void Forget() => _baseUrl = null;

    private static string? ReadBaseUrl()
    {
        if (!Files.Exists(FilePath))
            return null;
        try
        {
            return new IniDataParser().Parse(Files.ReadText(FilePath))["URL"]?["BaseURL"];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ParsingException)
        {
            Log.Error("[TestBackendHttp] {0} cannot be read: {1}", FilePath, exception.Message);
            return null;
        }
    }
}
