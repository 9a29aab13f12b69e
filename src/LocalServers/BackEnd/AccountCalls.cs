/*
 * Answers the back end's account calls: logins, linking of devices, passwords, lookup by name and
 * language. The logins need no ticket; they find the account themselves and end in LogIn, which
 * opens the session. The calls that change an existing account go through Call.AsPlayer, which
 * checks the ticket and runs the work in one transaction. Refusals are thrown as
 * CallRefusedException, with the error number that the game receives.
 */
using System.Net.Mail;

namespace MonsterFive.LocalServers;

/// <summary>Logins, names, addresses and devices.</summary>
internal sealed class AccountCalls(string startProgress)
{
    public object LoginWithDevice(Call call) => call.Store.Run(transaction =>
    {
        var device = call.Arguments.Text("AndroidDeviceId");
        var player = Accounts.FindByDevice(transaction, device);
        if (player == null)
        {
            // An unknown device gets a new account only if the game asks for it. Creating and
            // linking share the lookup's transaction, so the new player is tied to the device
            // before the login is answered.
            if (!call.Arguments.Flag("CreateAccount"))
                throw new CallRefusedException(OnlineServiceErrorCode.AccountNotFound, "No account belongs to this device");
            player = NewPlayers.Create(transaction, startProgress);
            Accounts.Link(player, device);
        }
        return LogIn(player, call.Arguments);
    });

    public object LoginWithEmail(Call call)
    {
        var email = ReadEmail(call);
        var password = call.Arguments.Text("Password");
        // The hash is read in a transaction of its own, so that the password check below runs
        // outside any transaction. The login then takes a second one.
        var hash = call.Store.Run(transaction => Accounts.FindByEmail(transaction, email)?.PasswordHash)
            ?? throw new CallRefusedException(OnlineServiceErrorCode.AccountNotFound, "No account has this e-mail address");
        if (!Secrets.IsPassword(password, hash))
            throw new CallRefusedException(OnlineServiceErrorCode.InvalidEmailOrPassword, "Wrong e-mail address or password");
        return call.Store.Run(transaction => LogIn(Accounts.FindByEmail(transaction, email)!, call.Arguments));
    }

    public object AddPassword(Call call)
    {
        var email = ReadEmail(call);
        var password = call.Arguments.Text("Password");
        if (password.Length < OnlineServiceHelper.MinPasswordLength)
            throw new CallRefusedException(OnlineServiceErrorCode.InvalidPassword, "The password is too short");
        // Hashed before the transaction begins, and only once the length is accepted.
        var hash = Secrets.HashPassword(password);
        return call.AsPlayer(player =>
        {
            if (player.Email != null)
                throw new CallRefusedException(OnlineServiceErrorCode.AccountAlreadyLinked, "The account has an e-mail address already");
            // This lookup shares a transaction with SetPassword, so the check and the change
            // belong together.
            if (Accounts.FindByEmail(player.Transaction, email) != null)
                throw new CallRefusedException(OnlineServiceErrorCode.EmailAddressNotAvailable, "Another account has this e-mail address");
            player.SetPassword(email, hash);
        });
    }

    public object LinkDevice(Call call) => call.AsPlayer(player =>
    {
        var device = call.Arguments.Text("AndroidDeviceId");
        // With ForceLink the owner is not even looked up, and the device is linked whoever has it.
        // Without it, a device that is free or already the player's own passes.
        if (!call.Arguments.Flag("ForceLink") && Accounts.FindByDevice(player.Transaction, device) is { } other && other.Id != player.Id)
            throw new CallRefusedException(OnlineServiceErrorCode.AccountAlreadyLinked, "The device belongs to another account");
        Accounts.Link(player, device);
    });

    public object UnlinkDevice(Call call) => call.AsPlayer(player => Accounts.Unlink(player, call.Arguments.Text("AndroidDeviceId")));

    /// <summary>
    /// The ticket is checked first, so a caller without a session gets NotAuthenticated instead.
    /// The explicit return type selects the AsPlayer overload that returns a value.
    /// </summary>
    public object LinkPlatform(Call call) => call.AsPlayer(object (_) =>
        throw new CallRefusedException(OnlineServiceErrorCode.InvalidParams, "This machine has no such platform"));

    public object SendRecovery(Call call) =>
        throw new CallRefusedException(OnlineServiceErrorCode.NoContactEmailAddressFound, "No mail can leave this machine");

    public object Find(Call call) => call.AsPlayer(player => new PlayFabClient.AccountInfoResult
    {
        AccountInfo = (Accounts.FindByName(player.Transaction, call.Arguments.Text("TitleDisplayName"))
            ?? throw new CallRefusedException(OnlineServiceErrorCode.AccountNotFound, "Nobody has this name")).Describe(isOwn: false),
    });

    public object SetLanguage(Call call) => call.AsPlayer(player =>
    {
        // AsPlayer only compares PlayFabId, but this request names its player inside Entity. A
        // missing Entity is refused too, since Text throws for it.
        Call.RequireOwn(player, call.Arguments.Inner("Entity").Text("Id"));
        player.SetLanguage(call.Arguments.Text("Language"));
    });

    private static PlayFabClient.LoginResult LogIn(PlayerRecord player, Arguments arguments)
    {
        // One ticket serves as session ticket and as entity token, so either header leads to the
        // same session.
        var ticket = Accounts.OpenSession(player);
        return new()
        {
            SessionTicket = ticket,
            PlayFabId = player.Id,
            EntityToken = new() { EntityToken = ticket },
            InfoResultPayload = arguments.Inner("InfoRequestParameters").Flag("GetUserAccountInfo")
                ? new() { AccountInfo = player.Describe(isOwn: true) }
                : null,
        };
    }

    private static string ReadEmail(Call call)
    {
        var email = call.Arguments.Text("Email");
        // The parser also accepts a display name around the address. Comparing the parsed address
        // with the whole text refuses such forms, so only the bare address is stored or looked up.
        return MailAddress.TryCreate(email, out var address) && address.Address == email
            ? email
            : throw new CallRefusedException(OnlineServiceErrorCode.InvalidEmailAddress, "This is no e-mail address");
    }
}
