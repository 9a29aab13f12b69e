/*
 * Carries a player's stored texts by key, with one version for them together.
 */
namespace MonsterFive;

public class GetUserDataResponse
{
    /// <summary>
    /// Left null by FacadeService, which knows only one player.
    /// </summary>
    public string? PlayerId;
    public uint DataVersion;
    public Dictionary<string, UserDataRecord> Data;
}
