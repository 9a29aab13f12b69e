/*
 * Fetches the news, fills the list with them and reports how many are unseen. RetrieveNews starts
 * a request, which waits until the language is sent, and OnAnswer ends it with a failed, empty or
 * filled status. The status face calls RetrieveNews again as its retry, and a tapped row calls
 * OnSeenNewsUpdated for a new count.
 */
using MonsterFive.Engine;
using static MonsterFive.ListStatusFace;

namespace MonsterFive;

/// <summary>The list of the back end's news.</summary>
public sealed class UINewsPopup : UIWindowBase
{
    private readonly UINewsScrollController _list = new()
    {
        cellObject = new Template(UISingleNewPanel.Build),
        spacing = 14,
        contentPadding = 16,
    };

    private ListStatusFace _status;
    /// <summary>
    /// Set from RetrieveNews until OnAnswer, so that calls in between start no second request.
    /// </summary>
    private bool _retrievingNews;

    /// <summary>A badge's channel, and the number of unseen news.</summary>
    public NotificationsChangedEvent SeenNewsUpdatedEvent { get; } = new();

    private static List<string> SeenNews => GameManager.Instance.UserData.SeenNews;

    public static UIObject Build(out UINewsPopup popup)
    {
        popup = new UINewsPopup();
        return Widgets.Popup(popup, "UIClientOffline_news", 1100, 800,
        [
            Widgets.Scroller(Place.Top(0, 112, 1012, 640), out _).With(popup._list),
            ListStatusFace.Build("news", "UINewsPopup_empty", out popup._status, retry: popup.RetrieveNews),
        ]);
    }

    public void RetrieveNews()
    {
        if (_retrievingNews)
            return;
        _retrievingNews = true;
        _status.Shown = Status.Loading;
        Request().Forget();
    }

    public void OnSeenNewsUpdated() =>
        SeenNewsUpdatedEvent.Raise("unseen_news", GameDataManager.Instance.News.Count(item => !SeenNews.Contains(item.NewsId)));

    internal void OnAnswer(bool success, List<TitleNewsItem>? news)
    {
        // Reset before the early returns, or a failed request could not be retried.
        _retrievingNews = false;
        if (Object.IsDestroyed)
            return;
        if (!success || news == null)
        {
            Log.Error("Error retrieving news");
            _status.Shown = Status.Failed;
            return;
        }
        _status.Shown = news.Count == 0 ? Status.Empty : Status.Filled;
        // Must come before OnSeenNewsUpdated, which counts in this stored list.
        GameDataManager.Instance.News = news;
        _list.OnNewsRetrieved(news);
        // Forgets the ids of news that are no longer sent. With a and b seen, and b and c
        // received, only b stays and the unseen count is 1.
        SeenNews.RemoveAll(id => !news.Exists(item => item.NewsId == id));
        OnSeenNewsUpdated();
    }

    /// <summary>The back end writes the news in the language that it knows by then.</summary>
    private async Task Request()
    {
        await MainMenuManager.LanguageSent;
        // The game may have restarted meanwhile.
        if (!IsDestroyed)
            OnlineServiceHelper.Instance.GetTitleNews(OnAnswer);
    }
}
