using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Finds the player and the monster that belong to this device.</summary>
public static class BattleUtils
{
    public static bool IsOffline() => !NetClient.IsActive && !NetServer.IsActive;

    public static Player? GetLocalPlayer(int localPlayerIndex = 0) => IsOffline()
        ? Scenes.FindAll<Player>().Find(player => player.TeamNumber == Player.LocalPlayerTeam)
        : NetClient.Connection?.LocalPlayers.ElementAtOrDefault(localPlayerIndex) as Player;

    /// <summary>The other side's player in an offline battle; null in any other.</summary>
    public static Player? GetNonLocalPlayer(int localPlayerIndex = 0) =>
        IsOffline() ? Scenes.FindAll<Player>().Find(player => player.TeamNumber != Player.LocalPlayerTeam) : null;

    public static MonsterController? GetLocalMonster(int localPlayerIndex = 0) => GetLocalPlayer(localPlayerIndex)?.Monster;
}
