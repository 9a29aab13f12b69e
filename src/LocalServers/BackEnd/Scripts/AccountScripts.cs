/*
 * Grants the register reward and the first monster. Both methods check first and throw
 * ScriptRefusedException to refuse, so nothing is given before the checks pass. The reward is
 * guarded by a recorded claim, the starter by whether the player owns a monster already.
 */
namespace MonsterFive.LocalServers;

/// <summary>Scripts that grant an account's one-time rewards.</summary>
internal static class AccountScripts
{
    private const string RegisterReward = "RegisterReward";

    /// <summary>
    /// Race ids by the index that the game sends: index 1 gives race "4".
    /// </summary>
    private static readonly string[] Starters = ["1", "4", "7"];

    public static bool IsRegisterRewardDue(PlayerRecord player) => player.Email != null && !player.HasClaimed(RegisterReward);

    public static SimpleBackendResult ClaimRegisterReward(PlayerRecord player)
    {
        if (player.Email == null)
            throw new ScriptRefusedException("The account has no e-mail address yet");
        // The claim comes before the gems, so a second call stops here and earns nothing.
        if (!player.TryClaim(RegisterReward))
            throw new ScriptRefusedException("The reward was claimed already");
        player.Earn(Currencies.Gems, MainMenuManager.RegisterGems);
        return new() { success = true, message = "" };
    }

    /// <summary>The tutorial's first step. Asked again, it answers the same monster.</summary>
    public static GrantStarterResult RequestStarter(PlayerRecord player, Arguments arguments)
    {
        var choice = arguments.Number("StarterMonsterIndex");
        if (choice < 0 || choice >= Starters.Length)
            throw new ScriptRefusedException("There is no such starter");
        // Any owned monster counts, so a repeated call with another valid index changes nothing.
        var starter = player.GetItems(UserData.MonsterClass).FirstOrDefault();
        if (starter == null)
        {
            starter = NewPlayers.GrantMonster(player, Starters[choice]);
            TutorialProgress.TryComplete(player, new TutorialStep.ChooseStarter());
        }
        return new() { success = true, message = "", monsterData = starter };
    }
}
