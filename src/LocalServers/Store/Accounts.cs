using System.Security.Cryptography;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Creates accounts, and finds them by device, ticket, name and address.</summary>
public static class Accounts
{
    private static readonly TimeSpan TicketLife = TimeSpan.FromHours(24);

    /// <summary>The precision with which a ticket's last use is stored, so that not every request costs a write to the disk.</summary>
    private static readonly TimeSpan UseAccuracy = TimeSpan.FromMinutes(1);

    public static PlayerRecord Create(StoreTransaction transaction, string name, bool isBot = false)
    {
        var id = Convert.ToHexString(RandomNumberGenerator.GetBytes(8));
        transaction.Execute($"INSERT INTO players(id, name, is_bot) VALUES ({id}, {name}, {isBot})");
        return new(transaction, id);
    }

    public static PlayerRecord? FindByName(StoreTransaction transaction, string name) =>
        Find(transaction, transaction.Value<string>($"SELECT id FROM players WHERE name = {name}"));

    public static PlayerRecord? FindByEmail(StoreTransaction transaction, string email) =>
        Find(transaction, transaction.Value<string>($"SELECT id FROM players WHERE email = {email}"));

    public static PlayerRecord? FindByDevice(StoreTransaction transaction, string device) =>
        Find(transaction, transaction.Value<string>($"SELECT player FROM devices WHERE hash = {Secrets.Hash(device)}"));

    /// <summary>Lets the device log in to this account, and to no other any more.</summary>
    public static void Link(PlayerRecord player, string device) => player.Transaction.Execute(
        $"INSERT INTO devices VALUES ({Secrets.Hash(device)}, {player.Id}) ON CONFLICT DO UPDATE SET player = excluded.player");

    public static void Unlink(PlayerRecord player, string device) =>
        player.Transaction.Execute($"DELETE FROM devices WHERE hash = {Secrets.Hash(device)} AND player = {player.Id}");

    /// <summary>The player whom a back-end ticket belongs to. This counts as a use of the ticket.</summary>
    public static PlayerRecord? FindByTicket(StoreTransaction transaction, string ticket)
    {
        var hash = Secrets.Hash(ticket);
        var now = Clock.UtcNow;
        var player = transaction.Value<string>($"SELECT player FROM sessions WHERE hash = {hash} AND used > {now - TicketLife}");
        if (player != null)
            transaction.Execute($"UPDATE sessions SET used = {now} WHERE hash = {hash} AND (used < {now - UseAccuracy} OR used > {now})");
        return Find(transaction, player);
    }

    /// <summary>Makes a ticket for the player, and forgets all tickets that have ended.</summary>
    public static string OpenSession(PlayerRecord player)
    {
        var ticket = Secrets.MakeTicket();
        var now = Clock.UtcNow;
        player.Transaction.Execute($"DELETE FROM sessions WHERE used <= {now - TicketLife}");
        player.Transaction.Execute($"INSERT INTO sessions VALUES ({Secrets.Hash(ticket)}, {player.Id}, {now})");
        return ticket;
    }

    private static PlayerRecord? Find(StoreTransaction transaction, string? id) => id == null ? null : new(transaction, id);
}
