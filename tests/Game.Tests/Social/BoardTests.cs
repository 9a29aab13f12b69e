/*
 * Drives the board window while the test decides when and how each request is answered.
 * HeldRequest.Hold runs an action that sends a request, keeps the response back and returns a
 * delegate that delivers it as success or failure. The tests can therefore answer out of order,
 * late or with broken data, and then read the list's cells or the page's status. OpenBoards must
 * come first, since the helpers look the window up on screen.
 */
using MonsterFive.TestKit;
using static MonsterFive.ListStatusFace;

namespace MonsterFive.Game.Tests;

/// <summary>The rankings and the hall of fame, with responses that are late, failed or invalid.</summary>
public sealed class BoardTests : ClientTest
{
    private static UILeaderboardPopUp Boards => Driver.Find("Boards")!.Get<UILeaderboardPopUp>()!;

    /// <summary>
    /// Read from the list's data and not from its drawn rows. Cells that are not leaderboard
    /// entries are skipped.
    /// </summary>
    private static IEnumerable<string?> ShownNames =>
        Boards.Object.GetInChildren<UILeaderBoardReusableList>()!.CellData.OfType<LeaderboardEntry>().Select(entry => entry.DisplayName);

    [Fact]
    public void ALateBoardIsKeptButDoesNotReplaceTheChosenOne()
    {
        OpenBoards();
        var everyone = ShownNames.ToList();
        var answerPersonal = HoldPersonalBoard();
        var answerFriends = HeldRequest.Hold<List<LeaderboardEntry>?>(
            nameof(IOnlineService.GetFriendLeaderboard), Boards.OnSwitchedToFriendLeaderboard);
        // While both answers are held back, the old list stays on screen.
        Assert.Equal(everyone, ShownNames);

        // The friends were chosen last, so the personal answer that comes after theirs must not
        // show.
        answerFriends(true, [new() { DisplayName = "Friend" }]);
        answerPersonal(true, [new() { DisplayName = "Neighbour" }]);
        Assert.Equal(["Friend"], ShownNames);

        // No new answer is given here, so the names can only come from the late response that was
        // kept.
        Boards.OnSwitchedToPersonalLeaderboard();
        Assert.Equal(["Neighbour"], ShownNames);
    }

    [Fact]
    public void OnlyALongWaitIsShown()
    {
        OpenBoards();
        var answer = HoldPersonalBoard();
        // The sign is absent after 0.1 seconds and present after 0.2, so short waits do not
        // flicker.
        Driver.Wait(0.1);
        Assert.Null(Driver.Find("Boards/Loading"));
        Driver.Wait(0.1);
        Assert.NotNull(Driver.Find("Boards/Loading"));
        answer(true, []);
        Assert.Null(Driver.Find("Boards/Loading"));
        Assert.NotNull(Driver.Find("Boards/Empty"));
    }

    [Fact]
    public void AFailedBoardCanBeAskedForAgain()
    {
        OpenBoards();
        HoldPersonalBoard()(false, null);
        Assert.Empty(ShownNames);

        // This request is not held, so it gets the test back end's normal answer, whether that has
        // rows or not.
        Driver.Tap("Boards/Ranking/Failed/Retry");

        RunUntil(() => GetStatus("Ranking") is Status.Filled or Status.Empty);
        // The failure is reported once, and the retry adds no error of its own.
        Assert.Contains("Error retrieving leader board", Assert.Single(Errors));
    }

    /// <summary>
    /// A successful response can still fail: "[{" is not valid JSON. A null entry is dropped, which
    /// leaves the page empty rather than broken.
    /// </summary>
    [Theory]
    [InlineData(false, "[]", Status.Failed)]
    [InlineData(true, "[{", Status.Failed)]
    [InlineData(true, "[]", Status.Empty)]
    [InlineData(true, "[null]", Status.Empty)]
    [InlineData(true, """[{"SeasonId": 1}]""", Status.Filled)]
    public void TheHallOfFameNeverStaysLoading(bool success, string json, Status expected)
    {
        OpenBoards();
        // Switching to tab 1 is what sends the request, so it has to run inside Hold.
        var answer = HeldRequest.Hold<Dictionary<string, string>?>(nameof(IOnlineService.GetTitleData), () => Boards.ChangeToTab(1));
        Assert.Equal(Status.Loading, GetStatus("HallOfFame"));

        answer(success, new() { ["HallOfFame"] = json });

        Assert.Equal(expected, GetStatus("HallOfFame"));
    }

    private static Action<bool, List<LeaderboardEntry>?> HoldPersonalBoard() =>
        HeldRequest.Hold<List<LeaderboardEntry>?>(nameof(IOnlineService.GetPersonalLeaderboard), Boards.OnSwitchedToPersonalLeaderboard);

    private static Status GetStatus(string page) => Boards.Object.FindInChildren(page)!.GetInChildren<ListStatusFace>()!.Shown;

    private void OpenBoards()
    {
        Launch();
        Driver.Tap("FriendsTab");
        // Waits for the first ranks, so that a test starts from a filled list and its held request
        // is not mixed up with the opening one.
        RunUntil(() => Driver.FindAll("Boards/Rank").Count > 0);
    }
}
