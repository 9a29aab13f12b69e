using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets the player choose whether to be matched with bots, if the account allows it. Stored on this device.</summary>
public sealed class BotsSwitch : UIComponent
{
    private const string IgnoreBotsPreference = "ignoreBots";

    /// <summary>On while bots may be matched.</summary>
    private Switch _toggle;

    private static bool MayChoose => User.ableToIgnoreBots && GameConfig.DISABLE_BOTS_ALLOWED;

    private static UserData User => GameManager.Instance.UserData;

    public static UIObject Build(Place place, out BotsSwitch bots)
    {
        bots = new();
        return Widgets.Shape(Boxes.Glass with { Radius = Corners.Round }, place,
            Widgets.Text("UIClientOffline_allowBots", Place.At(16, 0, 260, 60), 26, Color.White, Alignment.Middle),
            Widgets.Switch(Place.At(286, 7, 94, 46), out bots._toggle)).With(bots).Named("Bots").Inactive();
    }

    /// <summary>Restores the stored choice. The home screen calls this as it wakes, since the switch is still hidden.</summary>
    public void LoadChoice()
    {
        User.ignoreBots = bool.TryParse(Preferences.GetText(IgnoreBotsPreference), out var ignoreBots) && ignoreBots;
        _toggle.IsOn = !User.ignoreBots;
        _toggle.ValueChanged.Add(Choose);
    }

    /// <summary>Shows it to a player who may choose.</summary>
    public void Refresh()
    {
        if (!MayChoose)
            Choose(useBots: true);
        Object.Active = MayChoose;
    }

    private static void Choose(bool useBots)
    {
        User.ignoreBots = !useBots;
        Preferences.SetText(IgnoreBotsPreference, $"{User.ignoreBots}");
    }
}
