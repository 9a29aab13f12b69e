using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The list of the back end's news.</summary>
public sealed class UINewsPopup : UIComponent
{
    private readonly UINewsScrollController _list = new() { cellObject = new Template(UISingleNewPanel.Build), spacing = 14, contentPadding = 16 };

    private UIObject _loadingIcon;
    private RichText _status;
    private bool _retrievingNews;

    /// <summary>A badge's channel, and the number of unseen news.</summary>
    public event Action<string, int>? SeenNewsUpdatedEvent;

    private static List<string> SeenNews => GameManager.Instance.UserData.SeenNews;

    public static UIObject Build(out UINewsPopup popup)
    {
        popup = new UINewsPopup();
        return Widgets.Popup("UIClientOffline_news", 1100, 800,
        [
            Widgets.Scroller(Place.Top(0, 112, 1012, 640), out _).With(popup._list),
            popup._loadingIcon = Forms.Spinner(Place.Centre(120, 120)),
            Widgets.Text(Caption.None, Place.Centre(800, 120), out popup._status, 34, Theme.Dim, Alignment.Middle, wraps: true),
        ]).With(popup).Named(nameof(UINewsPopup));
    }

    public void RetrieveNews()
    {
        if (_retrievingNews)
            return;
        _retrievingNews = true;
        _loadingIcon.Active = true;
        OnlineServiceHelper.Instance.GetTitleNews(OnAnswer);
    }

    public void OnSeenNewsUpdated() =>
        SeenNewsUpdatedEvent?.Invoke("unseen_news", GameDataManager.Instance.News.Count(item => !SeenNews.Contains(item.NewsId)));

    private void OnAnswer(bool success, List<TitleNewsItem>? news)
    {
        _retrievingNews = false;
        if (!Scenes.Current.Equals(MenuScene.Name, StringComparison.OrdinalIgnoreCase))
            return;
        _loadingIcon.Active = false;
        if (!success || news == null)
        {
            Log.Error("Error retrieving news");
            _status.Text = LocalizationManager.GetLocalizedValue("UINewsPopup_failed");
            return;
        }
        _status.Text = news.Count == 0 ? LocalizationManager.GetLocalizedValue("UINewsPopup_empty") : "";
        GameDataManager.Instance.News = news;
        _list.OnNewsRetrieved(news);
        SeenNews.RemoveAll(id => !news.Exists(item => item.NewsId == id));
        OnSeenNewsUpdated();
    }
}
