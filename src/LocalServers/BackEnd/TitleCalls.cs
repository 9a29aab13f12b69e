/*
 * Wraps the shared tables, catalogue and news in the client's result types, with each call run
 * through AsPlayer.
 */
namespace MonsterFive.LocalServers;

/// <summary>The back end's calls for data that all players share.</summary>
internal sealed class TitleCalls(TitleData titleData)
{
    /// <summary>
    /// The player's transaction is passed on because the hall of fame is read from the store.
    /// </summary>
    public object GetData(Call call) => call.AsPlayer(player =>
        new PlayFabClient.TitleDataResult { Data = titleData.Get(player.Transaction, call.Arguments.Texts("Keys")) });

    public object GetCatalogue(Call call) => call.AsPlayer(_ => new PlayFabClient.CatalogResult { Catalog = [.. Catalogue.Items] });

    public object GetNews(Call call) => call.AsPlayer(player => new PlayFabClient.NewsResult { News = titleData.GetNews(player.Language) });
}
