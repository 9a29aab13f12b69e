/*
 * Plays the friend list, the challenge panel and the add-friend popup by taps and keys while a
 * second player, a SocialPlayer, acts on the same servers. Each test launches the client before
 * anything else; the friend is created next, and AcceptRequestOf or ReceiveChallengeOf brings both
 * sides to a known state. The popup tests need no friend: HoldSearch catches the account lookup
 * and hands back its answer as a delegate, so the test decides when a result arrives relative to
 * typing, and ReadAddFriend takes a snapshot to compare. RunUntil runs frames until the client has
 * caught up, so it stands between an action and its check.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public sealed class FriendScreenTests : ClientTest
{
    [Fact]
    public void ARequestIsAcceptedAChallengeDeclinedAndTheFriendRemoved()
    {
        Launch();
        using var friend = new SocialPlayer(Servers);
        AcceptRequestOf(friend);

        // The challenge comes in while the friends page still shows the request list, where
        // AcceptRequestOf left it. ShowFriends is tapped only once the panel has gone.
        friend.Ask(PlayerRequestTypes.Challenge, User.PlayerId);
        Driver.Tap("UIBattleProposalPanel/DeclineButton");
        RunUntil(() => Driver.Find("UIBattleProposalPanel") == null);

        Driver.Tap("ShowFriends");
        Driver.Tap($"FriendList/{friend.Id}/trash");
        Driver.Tap("UIDeleteFriendPopup/Yes");
        // The empty list proves the removal in the client; GetFriends then asks from the other
        // player's side.
        RunUntil(() => Driver.Find("FriendList/Empty") != null);
        Assert.Empty(friend.GetFriends());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("refusal", "UIBattleProposalPanel_refused")]
    [InlineData("withdrawal", "UIBattleProposalPanel_withdrawn")]
    [InlineData("departure", "UIBattleProposalPanel_withdrawn")]
    public void AChallengedPlayerReadsWhyThereIsNoBattle(string reason, string key)
    {
        Launch();
        using var friend = new SocialPlayer(Servers);
        // The name is changed before the friend request, so the client already knows it when the
        // challenge comes. The expected toast below is formatted with it.
        var name = TakeNewName(friend);
        AcceptRequestOf(friend);
        var challenge = (ChallengeResponse)friend.Ask(PlayerRequestTypes.Challenge, User.PlayerId);
        Driver.WaitFor("UIBattleProposalPanel/DeclineButton");
        // A refusal is the user's own tap, a withdrawal needs the id from the kept response, and a
        // departure ends the friend's connection. In the last case Dispose runs again at the end
        // of the using scope, so it must bear a second call.
        if (reason == "refusal")
            Driver.Tap("UIBattleProposalPanel/DeclineButton");
        else if (reason == "withdrawal")
            friend.Ask(PlayerRequestTypes.CancelChallenge, challenge.invitation.Id);
        else
            friend.Dispose();

        RunUntil(() => Driver.Find("UIBattleProposalPanel") == null);
        var text = string.Format(LocalizationManager.GetLocalizedValue(key), name);
        // Single also fails when a second toast is up, so the reason may be told only once.
        Assert.Equal(text, Assert.Single(Scenes.FindAll<ToastFace>()).Text);
    }

    [Fact]
    public void AFriendWhoTakesANewNameIsShownByIt()
    {
        Launch();
        using var friend = new SocialPlayer(Servers);
        AcceptRequestOf(friend);
        Driver.Tap("ShowFriends");

        // The list is already open when the name changes, so the row has to be updated in place.
        // It is found by its object name, the player's id, which the new name leaves alone.
        var name = TakeNewName(friend);
        RunUntil(() => Scenes.FindAll<FriendFace>().Any(face => face.Object.Name == friend.Id && face.Name.Text == name));
    }

    [Fact]
    public void AcceptingAChallengeByItsBannerStartsTheSearch()
    {
        UseOwnServers();
        Launch();
        using var friend = new SocialPlayer(Servers);
        AcceptRequestOf(friend);

        Driver.Tap("HomeTab");
        // Sound output is open only from just before the challenge until its sign appears.
        // GetPlaying is read after closing, so it must still report the sound that was started in
        // between.
        AudioOutput.IsOpen = true;
        friend.Ask(PlayerRequestTypes.Challenge, User.PlayerId);
        RunUntil(() => Driver.Find("ChallengeSign") != null);
        AudioOutput.IsOpen = false;
        Assert.Contains("MatchFound", AudioOutput.GetPlaying());
        Driver.Tap("UIBattleProposalPanel/AcceptButton");

        RunUntil(() => MatchMakerManager.Instance.IsMatchmaking);
        // The sign must be absent, which no RunUntil can prove. The short wait gives a lingering
        // or returning sign time to show up.
        Driver.Wait(0.2);
        Assert.Null(Driver.Find("ChallengeSign"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChallengeGoesWithItsFriend()
    {
        Launch();
        using var friend = new SocialPlayer(Servers);
        ReceiveChallengeOf(friend);

        Driver.Tap($"FriendList/{friend.Id}/trash");
        Driver.Tap("UIDeleteFriendPopup/Yes");

        // Both conditions share one wait because the list and the panel may change in different
        // frames.
        RunUntil(() => Driver.Find("FriendList/Empty") != null && Driver.Find("UIBattleProposalPanel") == null);
    }

    [Fact]
    public void TheSignOfAChallengeGoesWithItWhenSomebodyElseIsSearched()
    {
        Launch();
        using var friend = new SocialPlayer(Servers);
        ReceiveChallengeOf(friend);

        Driver.Tap("HomeTab");
        Driver.WaitFor("ChallengeSign");
        Driver.Tap("Bots/Switch");
        // This search has nothing to do with the friend. Although it is cancelled at once,
        // starting it has used up the pending challenge, so neither the panel nor its sign may
        // come back.
        Driver.Tap("BattleButton");
        Driver.Tap("UIMatchmakingScreen/Cancel");
        RunUntil(() => Driver.Find("UIBattleProposalPanel") == null);
        Driver.Wait(0.2);

        Assert.Null(Driver.Find("ChallengeSign"));
    }

    [Fact]
    public void WhoChallengesTheChallengerStillHasToAccept()
    {
        UseOwnServers();
        Launch();
        using var friend = new SocialPlayer(Servers);
        ReceiveChallengeOf(friend);

        // The user's own challenge crosses the friend's pending one and is refused with a toast.
        // Two crossing challenges do not count as an agreement: no search runs until the friend's
        // proposal, still on display, is accepted.
        Driver.Tap($"FriendList/{friend.Id}/UIFriendPanel_battle");
        RunUntil(() => Driver.Find("UIInviteToBattlePopup") == null);
        Assert.Equal(LocalizationManager.GetLocalizedValue("battle_req_send_error"), Assert.Single(Scenes.FindAll<ToastFace>()).Text);
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);

        Driver.Tap("UIBattleProposalPanel/AcceptButton");
        RunUntil(() => MatchMakerManager.Instance.IsMatchmaking);
    }

    [Fact]
    public void AChallengerWhoCancelsTheSearchNoLongerWaitsForTheFriend()
    {
        UseOwnServers();
        Launch();
        using var friend = new SocialPlayer(Servers);
        AcceptRequestOf(friend);
        Driver.Tap("ShowFriends");
        Driver.Tap($"FriendList/{friend.Id}/UIFriendPanel_battle");
        // While the popup does not exist, the expression is null, which the comparison with true
        // treats as not yet. Once Withdraw can be tapped, the friend may answer.
        RunUntil(() => Driver.Find("UIInviteToBattlePopup/Withdraw")?.Get<Button>()!.Interactable == true);

        // The client's tap gives the test no invitation id, so it is read from the event that
        // reached the friend's socket.
        friend.Ask(PlayerRequestTypes.AcceptChallenge, friend.Socket.ReadEvent<InvitationUpdatedEvent>().invitation.Id);
        RunUntil(() => MatchMakerManager.Instance.IsMatchmaking);
        Driver.Tap("UIMatchmakingScreen/Cancel");
        // The invite popup is looked for only when nothing covers the scene any more. It must have
        // gone with the search instead of reappearing from beneath it.
        RunUntil(() => !UIPermanentCanvas.Instance.CoversScene);

        Assert.Null(Driver.Find("UIInviteToBattlePopup"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("")]
    [InlineData("Nobody at all")]
    public void AFruitlessSearchLeavesThePopupClosable(string name)
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type(name);
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIAddFriendPopUp/spinner") == null && Scenes.Find<UIAddFriendPopUp>()!.MayClose);

        // Without a found player there is nobody to send a request to, so Send stays off, while
        // the fruitless name stays in the field for correction.
        Assert.False(Driver.Find("UIAddFriendPopUp/Send")!.Get<Button>()!.Interactable);
        Assert.Equal(name, Driver.Find("UIAddFriendPopUp/Name")!.Get<InputField>()!.Text);
        Driver.Tap("UIAddFriendPopUp/Close");
        RunUntil(() => Driver.Find("UIAddFriendPopUp") == null);
    }

    [Fact]
    public void ATypingErrorInAFriendsNameIsMendedWithoutAClick()
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        Driver.Type("Nobodx");
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIAddFriendPopUp/spinner") == null);

        // Backspace turns "Nobodx" into "Nobod" and the y makes it "Nobody". No tap comes before
        // it, so the field must keep the keyboard through Enter and the failed search.
        Driver.PressKey(Key.Backspace);
        Driver.Type("y");

        Assert.Equal("Nobody", Driver.Find("UIAddFriendPopUp/Name")!.Get<InputField>()!.Text);
    }

    [Fact]
    public void TheLastNameIsSearchedAndNoAnswerReplacesWhatIsTyped()
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        var answerFirst = HoldSearch("Ann");
        var answerSecond = HoldSearch("Bob");
        Driver.Wait(0.2);
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type("Eve");

        // Ann's answer comes after Bob has been searched for, so it is out of date and must not be
        // shown. Bob's null answer is the current one and gives the error text, yet neither may
        // touch the "Eve" in the field.
        answerFirst(true, new() { PlayerId = "1", DisplayName = "Ann" });
        Assert.Equal("", Driver.Find("UIAddFriendPopUp/Found")!.Get<RichText>()!.Text);
        answerSecond(true, null);

        Assert.NotEqual("", Driver.Find("UIAddFriendPopUp/Error")!.Get<RichText>()!.Text);
        Assert.Equal("Eve", Driver.Find("UIAddFriendPopUp/Name")!.Get<InputField>()!.Text);
    }

    [Fact]
    public void AResultStaysUntilTheNextOneHasComeOrTheWaitShows()
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        HoldSearch("Ann")(true, new() { PlayerId = "1", DisplayName = "Ann" });

        var answer = HoldSearch("Bob");
        // While Bob's answer is outstanding, Ann stays visible and can still be added. When it
        // arrives, Bob replaces her and the field is emptied.
        Assert.Equal(("Bob", "Ann", true), ReadAddFriend());
        answer(true, new() { PlayerId = "2", DisplayName = "Bob" });
        Assert.Equal(("", "Bob", true), ReadAddFriend());

        HoldSearch("Eve");
        // This search is never answered. After 0.3 seconds the wait display has taken over, so the
        // old result is cleared and Send is off.
        Driver.Wait(0.3);
        Assert.Equal(("", "", false), ReadAddFriend());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupThatClosesKeepsItsNameAndResultUntilItHasGone(bool byKey)
    {
        FindAnnAndTypeBob();
        if (byKey)
            Driver.PressKey(Key.Escape);
        else
            Driver.Tap("UIAddFriendPopUp/Close");

        // The snapshot is compared in every frame until the popup is gone, so a text that is
        // cleared for a single frame of the closing animation also fails.
        for (; Driver.Find("UIAddFriendPopUp") != null; Driver.RunFrame())
            Assert.Equal(("Bob", "Ann", true), ReadAddFriend());
    }

    [Fact]
    public void ThePlayerWhoIsShownIsAddedAlthoughAnotherNameHasBeenTyped()
    {
        FindAnnAndTypeBob();
        // The button is pressed and held for half a second without a release. The press lands
        // outside the field and must neither look up Bob nor drop Ann.
        Driver.Press(Driver.GetMiddle(Driver.Find("UIAddFriendPopUp/Send")!));
        Driver.Wait(0.5);
        Assert.Equal(("Bob", "Ann", true), ReadAddFriend());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFirstWayOutClosesThePopupInWhichANameIsTyped(bool byKey)
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type("Ann");
        // The typed text is still unsent and the field has the keyboard. One Escape or one tap
        // must close the popup, not merely end the typing.
        if (byKey)
            Driver.PressKey(Key.Escape);
        else
            Driver.Tap("UIAddFriendPopUp/Close");
        Driver.Wait(0.5);
        Assert.Null(Driver.Find("UIAddFriendPopUp"));
    }

    [Theory]
    [InlineData(new[] { 2, 0 }, "2 P 1 0 P")]
    [InlineData(new[] { 0, 2 }, "0 P P")]
    public void ABoardHeadsEveryArenaOnTheWayDown(int[] arenas, string expectedRows)
    {
        Launch();
        Driver.Tap("FriendsTab");
        RunUntil(() => Driver.FindAll("Boards/Rank").Count > 0);
        var ranks = GameDataManager.Instance.RankDefs;
        // Each number is an index into the rank table, and the entry gets the lowest score of that
        // arena. For 2 then 0 the rows are heading 2, a player, the empty arena 1, heading 0, a
        // player. For 0 then 2 the second player stands higher, so no heading follows the first.
        var entries = arenas.Select(arena => new LeaderboardEntry { StatValue = ranks[arena].minRankPoints });
        Scenes.Find<UILeaderboardPopUp>()!.InitializeLeaderBoard([.. entries], centerInUser: true);

        var rows = Scenes.Find<UILeaderBoardReusableList>()!.CellData;
        Assert.Equal(expectedRows, string.Join(' ', rows.Select(row => row is RankDef rank ? $"{ranks.IndexOf(rank)}" : "P")));
    }

    /// <summary>
    /// Leaves the popup open with Ann found and "Bob" typed but not searched, so the field and the
    /// result disagree.
    /// </summary>
    private void FindAnnAndTypeBob()
    {
        Launch();
        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        HoldSearch("Ann")(true, new() { PlayerId = "1", DisplayName = "Ann" });
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type("Bob");
    }

    /// <summary>
    /// Needs an open popup, as each lookup is dereferenced; a caller that waits for it to close
    /// must check for it first.
    /// </summary>
    private static (string Name, string Found, bool CanAdd) ReadAddFriend()
    {
        var popup = Driver.Find("UIAddFriendPopUp")!;
        return (popup.GetInChildren<InputField>()!.Text, Driver.Find("UIAddFriendPopUp/Found")!.Get<RichText>()!.Text,
            Driver.Find("UIAddFriendPopUp/Send")!.Get<Button>()!.Interactable);
    }

    private static string TakeNewName(SocialPlayer player)
    {
        var name = $"Pal{Random.Shared.Next(1_000_000)}";
        Assert.True(player.Ask(PlayerRequestTypes.ChangeDisplayName, name).success);
        return name;
    }

    /// <summary>
    /// Enter is pressed inside Hold, so the lookup it starts is the one caught. The returned
    /// delegate takes success and the player, null meaning nobody was found; a caller may also
    /// leave it uncalled to keep the search pending.
    /// </summary>
    private Action<bool, OnlinePlayerInfo?> HoldSearch(string name)
    {
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type(name);
        return HeldRequest.Hold<OnlinePlayerInfo?>(nameof(IOnlineService.ClientGetUserAccountInfo), () => Driver.PressKey(Key.Enter));
    }

    private void ReceiveChallengeOf(SocialPlayer friend)
    {
        AcceptRequestOf(friend);
        Driver.Tap("ShowFriends");
        friend.Ask(PlayerRequestTypes.Challenge, User.PlayerId);
        Driver.WaitFor("UIBattleProposalPanel/DeclineButton");
    }

    /// <summary>
    /// Ends only when RequestCount has vanished, so no other request may be open. The page is left
    /// on the request list, and callers tap ShowFriends before using a friend's row.
    /// </summary>
    private void AcceptRequestOf(SocialPlayer friend)
    {
        Driver.Tap("FriendsTab");
        Driver.Tap("ShowRequests");
        friend.Ask(PlayerRequestTypes.AddFriend, User.PlayerId);
        Driver.Tap($"RequestList/{friend.Id}/UIFriendPanel_accept");
        RunUntil(() => Driver.Find("RequestCount") == null);
    }
}
