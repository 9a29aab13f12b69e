/*
 * Breaks one connection or one scene at a chosen moment and checks which alert appears and whether
 * the game recovers. A test typically launches, brings the client to a stage with GoTo, causes the
 * damage, calls AssertAlert and then presses the alert to restart. Whatever was broken has to be
 * mended before that press, because the restart goes through the same steps again. Tests that kill
 * the servers or depend on who is matched call UseOwnServers first, so that they do not disturb or
 * meet others.
 */
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Whichever connection is lost, the player gets an alert and a restart that works.</summary>
[Trait("Duration", "Long")]
public class LostConnectionTests : ClientTest
{
    [Theory]
    [InlineData(GameStateTag.AUTHENTICATION, "NET_ERR_FAILED_TO_CONNECT")]
    [InlineData(GameStateTag.CLIENT_GAMEDATA_RETRIEVAL, "NET_ERR_FAILED_TO_CONNECT")]
    [InlineData(GameStateTag.SYSTEM_AVAILABILITY_CHECK, "NET_ERR_FAILED_TO_CONNECT")]
    [InlineData(GameStateTag.IN_MENU, "NET_ERR_UNKNOWN")]
    public void ServersAreKilledDuringTheStartUp(GameStateTag before, string textKey)
    {
        UseOwnServers();
        PrepareServers();
        // The servers have just been prepared by hand, so the hook is taken out for this launch
        // and put back before the restart, which needs it again.
        GameManager.PrepareServers = null;
        var killer = new BeforeState(before, () => Servers.KillAndRestart());
        // Kept across scene changes, and added before the launch so that it is older than the game
        // manager.
        Scenes.Keep(Scenes.Add(new SceneObject("Killer") { Components = [killer] }));

        BeginLaunch();

        AssertAlert(textKey);
        GameManager.PrepareServers = PrepareServers;
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void ABackEndThatAcceptsAndNeverAnswersEndsInAnAlert()
    {
        // Port 0 lets the system choose a free one. The system completes connections to a
        // listening socket by itself, so the client connects but never gets an answer.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var prepare = GameManager.PrepareServers;
        var timeout = Http.Timeout;
        // Without the hook, the launch leaves the ports set in the next line alone.
        GameManager.PrepareServers = null;
        (Servers.Ports with { Http = ((IPEndPoint)silent.LocalEndpoint).Port }).ConfigureClient();
        Http.Timeout = TimeSpan.FromSeconds(0.2);
        try
        {
            BeginLaunch();

            AssertAlert("NET_ERR_FAILED_TO_CONNECT");
        }
        finally
        {
            // The timeout is static. The restart below and later tests need the usual one, even if
            // the assertion fails.
            Http.Timeout = timeout;
        }
        GameManager.PrepareServers = prepare;
        PressAlertAndRunUntilMenu();
    }

    /// <summary>All servers share the process. The first connection to notice its end names the error, most often the social one.</summary>
    [Theory]
    [InlineData("menu", "NET_ERR_UNKNOWN")]
    [InlineData("search", "NET_ERR_UNKNOWN", "NET_ERR_MATCHMAKER_ERROR")]
    [InlineData("join", "NET_ERR_UNKNOWN", "NET_ERR_MATCHMAKER_ERROR")]
    [InlineData("battle", "NET_ERR_UNKNOWN", "NET_ERR_MATCHMAKER_ERROR")]
    [InlineData("return", "NET_ERR_UNKNOWN", "NET_ERR_FAILED_TO_CONNECT")]
    public void ServersAreKilledLater(string stage, params string[] textKeys)
    {
        UseOwnServers();
        Launch();
        GoTo(stage);

        Servers.Kill();

        AssertAlert(textKeys);
        Servers.Start();
        // Checked before and after the restart: neither the alert nor the new menu may leave a
        // battle connection open.
        Assert.False(NetClient.IsActive);
        PressAlertAndRunUntilMenu();
        Assert.False(NetClient.IsActive);
        StartSearch();
        RunUntil(() => NetClient.IsConnected);
    }

    [Fact]
    public void WhatThePlayerDoesJustAfterTheSocialSessionHasEndedThrowsNothing()
    {
        Launch();
        FriendsManager.Instance.Disconnect();
        RunUntil(() => SocialClientManager.Instance.GetState() == SocialClient.States.Disconnected);

        FriendsManager.Instance.RequestFriends();
        ShopEvents.ElementExpiredEvent.Raise();
        UIClientOffline.GoToBattle();
        RunUntil(() => NetClient.IsConnected);

        // Other errors are tolerated here; only a call on the closed social connection must not
        // throw.
        Assert.DoesNotContain(Errors, error => error.Contains(nameof(NotConnectedException)));
    }

    [Theory]
    [InlineData("join")]
    [InlineData("battle")]
    public void TheBattleConnectionAloneIsCutAndTheRestartRejoins(string stage)
    {
        Launch();
        GoTo(stage);
        var disconnections = new List<NetConnection>();
        GameManager.ClientDisconnectedEvent.Add(disconnections.Add);

        NetClient.Connection!.Disconnect();

        AssertAlert("NET_ERR_DISCONNECTED_FROM_GAMESERVER");
        // Removing works although this creates a new delegate, because delegates with the same
        // target and method are equal.
        GameManager.ClientDisconnectedEvent.Remove(disconnections.Add);
        Assert.Single(disconnections);
        // The game has to stay in its error state until the player presses the alert.
        Driver.Wait(1);
        Assert.Equal(GameStateTag.ERROR, State);
        Alert.Current!.Press();
        // Waits for the restart to begin first, so that the battle awaited next cannot be the old
        // one.
        RunUntil(() => State == GameStateTag.INIT);
        RunUntilBattle();
        RunUntil(() => !LoadingScreenManager.Instance.IsShown);
        Assert.Equal(GameStateTag.IN_BATTLE, State);
        Assert.DoesNotContain(Logged, line => line.Contains(Game.ClientManager.MatchmakingTicket));
    }

    [Fact]
    public void APlayerWhoIsBackBeforeTheOldConnectionHasTimedOutTakesItsPlace()
    {
        Launch();
        GoTo("battle");
        var messages = 0;
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, _, _, _) => messages++;
        // With UnsyncedEvents, LiteNetLib calls the listener from its own thread, so nobody has to
        // poll this second client.
        var nextGame = new NetManager(listener) { UnsyncedEvents = true };
        nextGame.Start();
        var server = nextGame.Connect("127.0.0.1", Servers.Ports.Battle, NetClient.ConnectionKey);
        RunUntil(() => server.ConnectionState == ConnectionState.Connected);

        var join = new PacketWriter();
        new JoinMessage { matchmakingTicket = Game.ClientManager.MatchmakingTicket }.Serialize(join);
        // Builds the packet by hand: two bytes of length and two of message code, low byte first,
        // then the body. The high bytes are fixed at 0, so the body has to stay below 256 bytes.
        server.Send([(byte)join.Length, 0, (byte)MessageCode.Join, 0, .. join.Written], DeliveryMethod.ReliableOrdered);

        // The old connection is closed in favour of the new one, and the game, which still holds
        // the old one, tells the player.
        AssertAlert("NET_ERR_DISCONNECTED_FROM_GAMESERVER");
        Driver.WaitUntil(() => messages > 0, "the battle on the new connection");
        nextGame.Stop();
    }

    [Fact]
    public void TheMatchmakerAloneTalksNonsense()
    {
        using var matchmaker = new HttpStub { Answer = _ => (200, "<html>") };
        Launch();
        GoTo("search");

        // Changed only after the search has begun, so the real matchmaker has accepted it and
        // later requests meet a success status with a body that is not JSON.
        GameConfig.MATCHMAKING_SERVICE_PORT = matchmaker.Port;

        AssertAlert("NET_ERR_MATCHMAKER_ERROR");
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void ASocialServerThatNeverAnswersDoesNotHoldTheLoadingScreen()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        BeginLaunch();
        RunUntil(() => State == GameStateTag.SYSTEM_AVAILABILITY_CHECK);

        // Set after the availability check was reached and before the social connection is made.
        // The short timeout spares the test a long wait.
        GameConfig.SOCIAL_SERVER_PORT = ((IPEndPoint)silent.LocalEndpoint).Port;
        GameConfig.SOCIAL_CONN_TIMEOUT = 0.5f;

        AssertAlert("NET_ERR_UNKNOWN");
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void AnOpponentWhoNeverJoinsHasAnAlertOfTheirOwn()
    {
        UseOwnServers();
        Launch();
        // This opponent exists only as HTTP requests: it asks for a match and is paired with the
        // player, but never connects to the battle.
        var opponent = Servers.LogIn();
        var search = new { AuthToken = opponent.Ticket };
        var ticket = (string?)opponent.Post("/api/MatchMaker/clientCreateTicket", Json.Write(search)).Body["Ticket"];
        opponent.Post("/api/MatchMaker/clientMatchmake", Json.Write(new { Ticket = ticket }));

        StartSearch();

        Assert.Equal(LocalizationManager.GetLocalizedValue("OPPONENT_LEFT_TITLE"), AssertAlert("NET_ERR_OPPONENT_LEFT").Title);
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void AnArenaThatCannotBeLoadedEndsInAnAlert()
    {
        Launch();
        // Replaces the arena's builder with one that throws as soon as the scene is loaded.
        Scenes.Register("Arenas/arena1", () => throw new IOException("The arena is damaged"));

        StartSearch();

        AssertAlert("NET_ERR_UNKNOWN");
    }

    [Fact]
    public void WhoCannotEnterABattleGetsToTheMenuAfterOneMoreTry()
    {
        UseOwnServers("--only-bots", "true");
        Launch();
        Scenes.Register("Arenas/arena1", () => throw new IOException("The arena is damaged"));
        StartSearch();

        // The first alert comes from the battle itself, the second from the attempt to rejoin it
        // after the restart. Then the game has to give up and show the menu.
        for (var tries = 0; tries < 2; tries++)
        {
            AssertAlert("NET_ERR_UNKNOWN");
            var machine = Game.ClientManager;
            Alert.Current!.Press();
            // A new ClientManager shows that the restart has happened, so the next round cannot
            // take the old alert for a new one.
            RunUntil(() => Game.ClientManager != machine);
        }

        RunUntilMenu();
        // Leaves time for an unwanted third attempt to show itself.
        Driver.Wait(5);
        Assert.False(NetClient.IsActive);
        Assert.Null(Alert.Current);
    }

    [Fact]
    public void AMenuThatCannotBeBuiltEndsInAnAlertThatOwnsUpToIt()
    {
        BeginLaunch();

        Scenes.Register(MenuScene.Name, () => throw new IOException("The menu is damaged"));

        AssertAlert("NET_ERR_UNKNOWN");
        // Puts the working menu back before the alert is pressed, since the restart builds it
        // again.
        MenuScene.Register();
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void ABattleServerThatShowsNoBattleEndsInAnAlert()
    {
        UseOwnServers("--only-bots", "true");
        Launch();
        StartSearch();
        RunUntil(() => Scenes.Find<Battle>() != null);

        // Our server always sends a battle. Without one, the game waits for it on an open connection.
        Scenes.Find<Battle>()!.Object.Destroy();
        // With no time allowed, the wait for a battle fails at the next look instead of after the
        // usual delay.
        INBATTLE_GameManagerState.SpawnTimeout = TimeSpan.Zero;

        AssertAlert("NET_ERR_CONNECTION_TIMEDOUT");
    }

    [Fact]
    public void AnErrorInTheBackgroundRestartsWithoutAnAlert()
    {
        Launch();
        var machine = Game.ClientManager;

        GameEvents.ConnectionQualityChanged.Raise(ConnectionQuality.NO_CONNECTION, NetErrorCode.CONNECTION_TIMEDOUT);
        // Set before the game steps again, so it is already in the background when it handles the
        // error. Nothing is pressed below: the restart has to come by itself.
        Application.IsPaused = true;

        RunUntil(() => Game.ClientManager != machine && IsMenuOpen);
    }

    [Theory]
    [InlineData("1@secret@127.0.0.1:7777@room@fifth", true)]
    [InlineData("1@secret@127.0.0.1:port@room", true)]
    [InlineData("1@secret@127.0.0.1:7777@room-that-has-ended", false)]
    public void ABattleThatCannotBeRejoinedLeavesTheMenuOpen(string entry, bool isMalformed)
    {
        // Has to be stored before the launch, which reads it. Fields are parted by @: five of them
        // or a port that is no number are malformed, while the last row is well formed but names a
        // room that is gone.
        Account.Change(player => player.SetText(GameConfig.RECONNECTION_DATA, entry));

        Launch();

        Assert.False(NetClient.IsActive);
        Assert.Equal(isMalformed, Errors.Any(line => line.Contains("Invalid match info")));
        // The second field is a secret and must not reach the log, not even in the message about
        // an invalid entry.
        Assert.DoesNotContain(Logged, line => line.Contains("secret"));
    }

    /// <summary>
    /// Expects an open menu. "return" first goes through a battle and stops at INIT, on the way
    /// back to the menu. A name that is not listed ends in a battle.
    /// </summary>
    private void GoTo(string stage)
    {
        if (stage == "menu")
            return;
        StartSearch();
        if (stage == "search")
            RunUntil(() => Logged.Contains("Log: [Matchmaker] Sending matchmake request"));
        else if (stage == "join")
            RunUntil(() => NetClient.IsConnected);
        else
            RunUntilBattle();
        if (stage != "return")
            return;
        Game.DisconnectGracefully(0.5f);
        RunUntil(() => State == GameStateTag.INIT);
    }

    /// <summary>
    /// Acts once, just before the game enters a state. It has to be older than the game manager, and so step first: a state that is
    /// requested and entered in one frame would have sent its request, and may have its answer, before the test sees it.
    /// </summary>
    private sealed class BeforeState(GameStateTag state, Action act) : Component
    {
        protected override void OnStep()
        {
            // While there is no game manager the left side is null, which differs from the state,
            // so the component just waits.
            if (Scenes.Find<GameManager>()?.ClientManager.NextStateTag != state)
                return;
            // Disabled before acting, so that it cannot act a second time, even if the action
            // throws.
            Enabled = false;
            act();
        }
    }
}
