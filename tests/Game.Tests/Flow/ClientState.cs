/*
 * Brings the game's static state to a fresh start between tests, by direct calls and by
 * reflection. Construction saves the settings and then resets; Dispose resets again and writes the
 * saved settings back. Reset can also be called alone, as ClientTest does to end the game in the
 * middle of a test; ForgetContent and the settings are then left out.
 */
using System.Reflection;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The game's static state. Creating and disposing this object each reset it to that of a new process.</summary>
public sealed class ClientState : IDisposable
{
    private static readonly Type[] GameTypes = typeof(GameManager).Assembly.GetTypes();

    /// <summary>
    /// Constants are left out because reflection cannot write them. The fields have to be static,
    /// as they are read and written without an instance.
    /// </summary>
    private static readonly FieldInfo[] Settings =
    [
        .. typeof(GameConfig).GetFields().Where(setting => !setting.IsLiteral),
        typeof(PlayfabService).GetField(nameof(PlayfabService.INTERVAL))!,
        typeof(EchoClient).GetField(nameof(EchoClient.TIMEOUT))!,
        typeof(INBATTLE_GameManagerState)
            .GetField(nameof(INBATTLE_GameManagerState.SpawnTimeout), BindingFlags.NonPublic | BindingFlags.Static)!,
    ];

    /// <summary>
    /// Filled before the constructor body runs, so the values are those from before the reset.
    /// Dispose pairs them with Settings by position.
    /// </summary>
    private readonly object?[] _settings = Array.ConvertAll(Settings, setting => setting.GetValue(null));
    private readonly int _connectTimeout = NetClient.ConnectTimeout;
    private readonly int _disconnectTimeout = NetClient.DisconnectTimeout;
    private readonly LogType _logType = Log.MinimumType;

    public ClientState()
    {
        Reset();
        ForgetContent();
    }

    public void Dispose()
    {
        Reset();
        ForgetContent();
        foreach (var (setting, value) in Settings.Zip(_settings))
            setting.SetValue(null, value);
        NetClient.ConnectTimeout = _connectTimeout;
        NetClient.DisconnectTimeout = _disconnectTimeout;
        Log.MinimumType = _logType;
    }

    public static void Reset()
    {
        Application.IsPaused = false;
        Scenes.DestroyAll();
        NetClient.Stop();
        Alert.DiscardAll();
        BattleEvents.RemoveAllClientListeners();
        AnimationEvents.OnAnimationEventProduced.RemoveAll();
        BattleEntitySystem.Initilalize();
        // Cleared too, so a caller that launches again has to keep the function and set it back.
        GameManager.PrepareServers = null;
        MainMenuManager.DataRetrieved = false;
        GameDataManager.Instance.ForgetTables();
        DateTimeHelper.SetReferenceTime(Clock.UtcNow);
        MatchmakingServiceHelper.Destroy();
        OnlineServiceHelper.Destroy();
        OnlineServiceFactory.mOnlineServices.Clear();
        // Has to follow DestroyAll, so that flags set while the scenes are destroyed are cleared
        // as well.
        ForgetDestroyedSingletons();
    }

    /// <summary>Tables, texts and portraits. A test that does not load them itself fails whatever ran before it.</summary>
    private static void ForgetContent()
    {
        // The fresh values are copied into the existing Instance, so references to it stay valid.
        var fresh = new GameDataManager();
        foreach (var field in typeof(GameDataManager).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            field.SetValue(GameDataManager.Instance, field.GetValue(fresh));
        LocalizationManager.Forget();
        GameDataUtils.CleanHeadSpritesCache();
    }

    /// <summary>In the game a singleton ends only with the process, so only tests have to reset the flag.</summary>
    private static void ForgetDestroyedSingletons()
    {
        foreach (var type in GameTypes)
        {
            // A static property of a generic type exists once for each type argument, so the flag
            // has to be cleared on the closed base type of each singleton class.
            if (type.BaseType is { IsGenericType: true } singleton && singleton.GetGenericTypeDefinition() == typeof(SceneSingleton<>))
                singleton.GetProperty(nameof(GameManager.IsDestroyed), BindingFlags.Public | BindingFlags.Static)!.SetValue(null, false);
        }
    }
}
