/*
 * Keeps the badge in step with the number of pending requests, which it reads anew from
 * FriendsManager when it is enabled and each time the friend screen raises OnPopulate.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A badge with the number of friend requests that wait; hidden while there are none.</summary>
public sealed class UIFloatingCounter : UIComponent
{
    private RichText _counterText;
    private UIFriendScreen _friendScreen;

    public static UIObject Build(Place place, UIFriendScreen friendScreen)
    {
        // The screen is handed over at construction, because OnWake listens to its event.
        var counter = new UIFloatingCounter { _friendScreen = friendScreen };
        return Widgets.Badge(Caption.None, place, out counter._counterText).With(counter).Named("RequestCount");
    }

    public void Refresh()
    {
        var pending = FriendsManager.Instance.GetPendingFriendsCount();
        _counterText.Text = $"{pending}";
        Object.Active = pending != 0;
    }

    protected override void OnWake() => Listen(_friendScreen.OnPopulate, Refresh);

    protected override void OnEnable() => Refresh();
}
