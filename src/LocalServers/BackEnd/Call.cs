namespace MonsterFive.LocalServers;

/// <summary>One call of the hosted back end.</summary>
internal sealed class Call(Store store, Arguments arguments, string? ticket, string requestId)
{
    public Store Store => store;

    public Arguments Arguments => arguments;

    /// <summary>The same for every retry of a request.</summary>
    public string RequestId => requestId;

    /// <summary>Runs the work in one transaction, for the player to whom the ticket belongs.</summary>
    public T AsPlayer<T>(Func<PlayerRecord, T> work) => store.Run(transaction =>
    {
        var player = (ticket == null ? null : Accounts.FindByTicket(transaction, ticket))
            ?? throw new CallRefusedException(CallRefusedException.NotAuthenticated, "The ticket is unknown or has ended");
        RequireOwn(player, arguments.TextOrNone("PlayFabId"));
        return work(player);
    });

    /// <summary>The same for calls that answer nothing.</summary>
    public object AsPlayer(Action<PlayerRecord> work) => AsPlayer(player =>
    {
        work(player);
        return new object();
    });

    /// <summary>Throws for another player's id: nobody may act in another player's name.</summary>
    public static void RequireOwn(PlayerRecord player, string? id)
    {
        if (id != null && id != player.Id)
            throw new BadArgumentException("The id belongs to another player");
    }
}
