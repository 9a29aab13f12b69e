/*
 * Builds a row of the news list, fills it in UpdateContent and keeps the item for a later tap.
 * OnClick opens the text; for an unseen item it also records the id in the user data, uploads the
 * ids, hides the badge and lets the popup count again.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A row of the news list. A tap shows the whole text and marks it as seen.</summary>
public sealed class UISingleNewPanel : BaseCell<TitleNewsItem>
{
    private RichText _newTitleText;
    private RichText _newDateText;
    private UIObject _unreadPanel;
    private TitleNewsItem _item;

    private static List<string> SeenNews => GameManager.Instance.UserData.SeenNews;

    public static UIObject Build()
    {
        var row = new UISingleNewPanel();
        var card = Widgets.Shape(Boxes.Card, Place.At(0, 0, 980, 128),
            Widgets.Icon("news", Place.At(24, 18, 80, 80)),
            Widgets.Heading(Caption.None, Place.At(128, 14, 740, 54), out row._newTitleText),
            Widgets.Text(Caption.None, Place.At(128, 68, 740, 36), out row._newDateText, 26, Theme.Dim),
            row._unreadPanel = Widgets.Badge(Caption.Plain("!"), Place.At(894, 32, 54, 54), out _).Named("Unread"));
        return Widgets.Pressable(card, row.OnClick).With(row).Named("Article");
    }

    public static void UploadSeenNews()
    {
        Log.Info("[UISingleNewPanel - UploadSeenNews]");
        // Sends the whole list under one key, not just the new id. A failure is only logged, and
        // the id remains in the local list for the next upload.
        OnlineServiceHelper.Instance.ClientUpdateUserData(new() { [GameConfig.SEEN_NEWS] = Json.Write(SeenNews) }, success =>
        {
            if (success)
                Log.Info("SeenNews uploaded successfully to backend");
            else
                Log.Error("Error uploading SeenNews");
        });
    }

    public override void UpdateContent(TitleNewsItem item)
    {
        _item = item;
        // Set in both directions, so a row that is filled again also loses the badge of its former
        // item.
        _unreadPanel.Active = !SeenNews.Contains(item.NewsId);
        _newTitleText.Text = item.Title;
        _newDateText.Text = $"{item.Timestamp.Day}/{item.Timestamp.Month}/{item.Timestamp.Year}";
    }

    public void OnClick()
    {
        Scenes.Find<UIClientOffline>()!.ShowSingleNewPopup(_item);
        // A seen item still opens, but its id must not be added twice.
        if (SeenNews.Contains(_item.NewsId))
            return;
        SeenNews.Add(_item.NewsId);
        UploadSeenNews();
        _unreadPanel.Active = false;
        // The popup counts from SeenNews, so the id has to be in there by now.
        Scenes.Find<UINewsPopup>()!.OnSeenNewsUpdated();
    }
}
