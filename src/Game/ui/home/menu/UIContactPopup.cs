/*
 * Builds a popup whose one button opens the configured chat address. GoToDiscord is static, so it
 * also works without the popup.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Invites the player to the community's chat.</summary>
public sealed class UIContactPopup : UIWindowBase
{
    /// <summary>Without one, nothing leads to this popup.</summary>
    public static bool HasAddress => GameConfig.COMMUNITY_CHAT_ADDRESS != "";

    public static UIObject Build(out UIContactPopup popup) => Widgets.Popup(popup = new(), "UIClientOffline_contact", 860, 600,
    [
        Widgets.Icon("friends", Place.Top(0, 108, 180, 180)),
        Widgets.Text("UIContactPopup_text", Place.Top(0, 296, 720, 120), 32, align: Alignment.Middle, wraps: true),
        Widgets.Button("UIContactPopup_chat", Place.Top(0, 440, 500, 104), GoToDiscord, icon: "contact", size: 44).Named("Chat"),
    ]);

    /// <summary>
    /// Does not check the address itself, so HasAddress has to be true before a player can get
    /// here.
    /// </summary>
    public static void GoToDiscord() => Application.OpenAddress(GameConfig.COMMUNITY_CHAT_ADDRESS);
}
