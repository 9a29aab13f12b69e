/*
 * Plays a second account against the random player, driven by one Step call per step of the game.
 * Step updates the social client and, on a rare draw, either logs in or makes one move. Requests
 * are sent without waiting, so their answers arrive during later steps and change the state that
 * the next move sees. The last known invitation decides whether that move calls off a challenge or
 * may start one.
 */
using System.Net;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Another player on the social server, and an unreliable one: asks for friendship, challenges, withdraws and leaves at any moment, and
/// never shows up for a battle.
/// </summary>
internal sealed class Challenger(ScratchServers servers, Random random) : IDisposable
{
    /// <summary>Steps between two of its moves, on average.</summary>
    private const int MoveInterval = 150;

    private SocialClient? _client;
    /// <summary>
    /// Set at the first login and kept, so that later logins return to the same account and a
    /// friendship can outlast a session.
    /// </summary>
    private string? _id;
    private Invitation? _invitation;

    private static UserData User => GameManager.Instance.UserData;

    /// <returns>Its move; null for none.</returns>
    public string? Step()
    {
        // Runs in steps without a move too, since the moves are on average 150 steps apart.
        _client?.Update();
        // The draw comes first, so a step without a move takes one random number whatever state
        // the servers are in.
        if (!random.OnceIn(MoveInterval) || !servers.IsRunning || servers.IsFrozen || !User.IsTutorialFinished)
            return null;
        if (_client == null || _client.State == SocialClient.States.Disconnected)
            return Connect();
        return _client.State == SocialClient.States.Connected ? Move(_client) : null;
    }

    public void Dispose() => _client?.Close();

    private string Connect()
    {
        var ticket = servers.Run(transaction =>
        {
            _id ??= NewPlayers.Create(transaction, NewPlayers.TutorialDone).Id;
            return Accounts.OpenSession(new(transaction, _id));
        });
        // An invitation from the former session must not be answered in the new one.
        _invitation = null;
        _client = new(IPAddress.Loopback, servers.Ports.Social);
        _client.OnConnectedToServer += () => _client.GetFriendListAsync().SendAndForget();
        _client.ChallengeRequestReceivedEvent += invitation => _invitation = invitation;
        _client.ConnectWithCredentials(_id!, ticket);
        return "the other player logs in";
    }

    private string Move(SocialClient client)
    {
        // With a friend and no invitation, a move leaves in 10% of cases, ends the friendship in
        // 9% (0.9 × 0.1) and challenges in 81%.
        if (random.OnceIn(10))
        {
            client.Close();
            return "the other player leaves";
        }
        if (_invitation is { } invitation)
        {
            _invitation = null;
            // Its own challenge is withdrawn, one from the player is declined.
            var request = invitation.SenderPlayerId == _id
                ? client.CancelChallengeAsync(invitation.Id)
                : client.DeclineChallengeAsync(invitation.Id);
            request.SendAndForget();
            return "the other player calls the challenge off";
        }
        if (client.player.GetFriend(User.PlayerId) == null)
        {
            client.SendFriendshipRequestAsync(User.PlayerId, User.DisplayName).SendAndForget();
            return "the other player asks for friendship";
        }
        if (random.OnceIn(10))
        {
            client.SendUnfriendRequestAsync(User.PlayerId).SendAndForget();
            return "the other player ends the friendship";
        }
        Challenge(client).SendAndForget();
        return "the other player challenges";
    }

    private async Task Challenge(SocialClient client)
    {
        await client.NotifyInMenuAsync();
        // A refused challenge leaves the invitation as it was; an accepted request is remembered,
        // so that a later move can cancel it.
        if (await client.SendChallengeRequestAsync(User.PlayerId) is ChallengeResponse { success: true } response)
            _invitation = response.invitation;
    }
}
