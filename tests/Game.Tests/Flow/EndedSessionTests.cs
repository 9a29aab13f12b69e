/*
 * Ends the player's session on the server behind the client's back and checks that the client
 * tells of it just once and recovers by a restart. EndSession needs a launched client, since it
 * deletes by User.PlayerId; Use then makes one service the first to meet the refusal. _alerts
 * counts raised popup events, so it also notices a second alert that AssertAlert alone would miss.
 * The waits before the counts leave time for such a late one.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The back end forgets a session after a day without use, as when a laptop was asleep.</summary>
public sealed class EndedSessionTests : ClientTest
{
    private int _alerts;

    public EndedSessionTests() => GameEvents.ClientShowsErrorPopup.Add(CountAlert);

    /// <summary>
    /// The event is static, so a handler left behind would keep this instance alive and go on
    /// counting in later tests.
    /// </summary>
    public override void Dispose()
    {
        GameEvents.ClientShowsErrorPopup.Remove(CountAlert);
        base.Dispose();
    }

    [Theory]
    [InlineData("search")]
    [InlineData("team")]
    [InlineData("chest")]
    [InlineData("news")]
    public void WhateverLearnsOfItFirstLeadsToOneAlertThatCuresIt(string first)
    {
        Launch();
        EndSession();

        Use(first);

        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR");
        Driver.Wait(3);
        PressAlertAndRunUntilMenu();
        Driver.Wait(3);
        Assert.Equal(1, _alerts);
        // A menu alone does not prove a valid session; finding a battle and connecting to it does.
        StartSearch();
        RunUntil(() => NetClient.IsConnected);
    }

    [Fact]
    public void TheWayBackFromABattleTellsItOnceToo()
    {
        Launch();
        StartSearch();
        RunUntilBattle();
        EndSession();

        Game.DisconnectGracefully(0.5f);

        // Either text will do, as it depends on which failure the client meets first on its way
        // back.
        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR", "NET_ERR_FAILED_TO_CONNECT");
        Driver.Wait(3);
        Assert.Equal(1, _alerts);
    }

    [Fact]
    public void ATeamThatTheEndedSessionRefusedIsSentByTheNext()
    {
        Launch();
        EndSession();

        Use("team");
        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR");
        PressAlertAndRunUntilMenu();

        Assert.Equal(1, User.SelectedTeamIndex);
        // The choice has survived the restart on the client; now the new session has to upload it,
        // which takes a while. The record holds the index as text.
        RunUntil(() => (string?)Account.GetRecord()["UserData"]!["SelectedTeamIndex"]!["Value"] == "1");
    }

    [Fact]
    public void ALateAnswerToTheFormerSessionDoesNotEndTheNext()
    {
        Launch();
        // Declared before the stub and so disposed after it, because the stub's answer waits on
        // this event.
        using var isRestarted = new ManualResetEventSlim();
        using var backEnd = new HttpStub
        {
            Answer = _ =>
            {
                isRestarted.Wait();
                return (401, """{"code":401,"error":"NotAuthenticated","errorCode":1074,"errorMessage":"No"}""");
            },
        };
        GameConfig.PLAYFAB_SERVICE_ADDRESS = backEnd.Address;

        Use("news");
        // The request has to be under way before the restart, or it would belong to the new
        // session.
        RunUntil(() => backEnd.Requests.Count == 1);
        Restart();
        isRestarted.Set();

        // Proves that the late refusal has really arrived; without it, a count of zero would mean
        // nothing.
        RunUntil(() => Logged.Contains("Error: NotAuthenticated: No"));
        Driver.Wait(3);
        Assert.Equal(0, _alerts);
    }

    private void CountAlert() => _alerts++;

    private void EndSession() => Servers.Change(transaction => transaction.Execute($"DELETE FROM sessions WHERE player = {User.PlayerId}"));

    /// <summary>
    /// Does not wait for an answer; the tests await its consequence. An unknown name does nothing,
    /// so the test would then fail for want of an alert.
    /// </summary>
    private void Use(string service)
    {
        switch (service)
        {
            case "search":
                Driver.Tap("BattleButton");
                break;
            case "team":
                User.SelectedTeamIndex = 1;
                MainMenuManager.Instance.SaveUserTeams();
                MainMenuManager.Instance.UploadUserTeams().Forget();
                break;
            case "chest":
                MainMenuManager.Instance.OpenChest(new() { ItemInstanceId = User.Chests[0].ItemInstanceId, action = "unlock" }, (_, _) => { });
                break;
            case "news":
                OnlineServiceHelper.Instance.GetTitleNews((_, _) => { });
                break;
        }
    }
}
