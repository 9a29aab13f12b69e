using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Answer to opening a chest or starting its time.</summary>
public class OpenChestResult
{
    public bool success;
    public string message;
    public OpenChestResultCode resultCode;
    public int Gold;
    public int Gems;
    public int RainbowStones;
    public ItemInstanceData? Egg;

    /// <summary>What the rest of its time has cost by the back end's clock; none from a back end that does not say.</summary>
    public int? GemsPaid;

    /// <summary>Candy won, by the monster's unique id.</summary>
    public Dictionary<string, int>? Candy;

    /// <summary>Reads a script's reply. False, with a log line, for one that cannot be read.</summary>
    public static bool TryParse(object? reply, out OpenChestResult? result)
    {
        result = null;
        var text = reply?.ToString();
        if (string.IsNullOrEmpty(text))
        {
            Log.Error("[OpenChestResult] - The chest opening response has no text");
            return false;
        }
        try
        {
            result = Json.Read<OpenChestResult>(text);
            return result != null;
        }
        catch (Exception exception)
        {
            Log.Error("[OpenChestResult] - Error serializing/deserializing chest opening response: " + exception.Message
                + ". Stacktrace: " + exception.StackTrace);
            return false;
        }
    }
}
