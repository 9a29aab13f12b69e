namespace MonsterFive.LocalServers;

/// <summary>Ends a script without any effect. The game gets the message as the script's answer.</summary>
public sealed class ScriptRefusedException(string message, OpenChestResultCode? code = null) : Exception(message)
{
    public OpenChestResultCode? Code => code;
}
