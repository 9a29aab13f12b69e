namespace MonsterFive.TestKit;

/// <summary>Friendly battles. Two such clients share their servers; the one with the lower id challenges, the other accepts.</summary>
internal sealed partial class HeadlessClient
{
    private const string NewPlayerPrefix = "Player";

    private readonly Queue<Invitation> _challenges = new();

    /// <summary>Fights the other client in a friendly battle instead of searching.</summary>
    public bool FightsFriend { get; init; }

    private static FriendsManager Friends => FriendsManager.Instance;

    private static SocialClient Social => SocialClientManager.Instance.RequireClient();

    private void ArrangeFriendlyBattle()
    {
        var other = FindOtherPlayer();
        WaitFor(Social.GetFriendListAsync(), "the friend list");
        if (string.CompareOrdinal(Game.UserData.PlayerId, other.PlayerId) < 0)
            Challenge(other);
        else
            AcceptChallenge(other.PlayerId);
    }

    private void Challenge(LeaderboardEntry other)
    {
        if (Social.player.GetFriend(other.PlayerId) == null)
            WaitFor(Friends.RequestAddfriend(other.PlayerId, other.DisplayName), "the friendship request");
        WaitUntil(() => IsReadyToFight(Social.player.GetFriend(other.PlayerId)), "the friend to be in the menu");
        WaitFor(Friends.SendBattleRequest(other.PlayerId), "the challenge");
    }

    private void AcceptChallenge(string other)
    {
        WaitUntil(() => Social.player.GetFriend(other) != null, "a friendship request");
        if (Social.player.GetFriend(other)!.CurrentConfirmationStatus == Friend.ConfirmationStatus.PendingIn)
        {
            // It listens from here on, since the next challenge may come while the menu is still opening.
            Friends.OnBattleProposalReceivedEvent.Add(_challenges.Enqueue);
            WaitFor(Friends.AcceptFriendshipRequest(other), "the friendship");
        }
        WaitUntil(() => _challenges.Count > 0, "a challenge");
        WaitFor(Friends.AcceptChallengeInvitation(_challenges.Dequeue()), "the challenge to be accepted");
    }

    private static bool IsReadyToFight(Friend? friend) =>
        friend is { CurrentConfirmationStatus: Friend.ConfirmationStatus.Confirmed, PresenceState: PlayerPresenceState.Online };

    /// <summary>Reads the ranking until the other client has its account.</summary>
    private LeaderboardEntry FindOtherPlayer()
    {
        LeaderboardEntry? other = null;
        var isAsking = false;
        WaitUntil(() => other != null, "another player", everyFrame: Ask);
        return other!;

        void Ask()
        {
            if (isAsking)
                return;
            isAsking = true;
            OnlineServiceHelper.Instance.GetLeaderboard(GameConfig.FAME_KEY, startPos: 0, maxResults: 100, (_, entries) =>
            {
                other ??= entries?.Find(entry => entry.DisplayName.StartsWith(NewPlayerPrefix) && entry.PlayerId != Game.UserData.PlayerId);
                isAsking = false;
            });
        }
    }

    /// <summary>Rethrows the task's error.</summary>
    private void WaitFor(Task task, string what)
    {
        WaitUntil(() => task.IsCompleted, what);
        task.GetAwaiter().GetResult();
    }
}
