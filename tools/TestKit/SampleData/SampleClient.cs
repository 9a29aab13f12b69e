using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Gives a page the game's managers with the sample player signed in. No server is asked, and no state is entered.</summary>
internal static class SampleClient
{
    /// <summary>Call it before building the page. The player that it returns is <c>GameManager.Instance.UserData</c>, fresh each time.</summary>
    public static UserData SignIn()
    {
        var game = GameManager.Instance;
        var player = SamplePlayer.Create();
        game.ClientManager.UserData = player;
        game.CurrentSeasonData = new() { SeasonId = 3, EndDate = Clock.UtcNow.AddDays(12.3) };
        game.pendingPlayerDataEvents.Clear();
        OnlineServiceHelper.Instance.PlayerInfo.PlayerId = player.PlayerId;
        GameDataManager.Instance.userDataResult = SamplePlayer.CreateRecord();
        MainMenuManager.Instance.BackgroundImage = Assets.Get<Sprite>($"MenuBackgrounds/arena{player.ArenaLevel}.jpg");
        return player;
    }

    /// <summary>Lets the page hear that the player's data has arrived once it has started, as screens in the menu do.</summary>
    public static SceneObject AsInMenu(this SceneObject page, Action? then = null)
    {
        page.Add(new Announcer(then));
        return page;
    }

    private sealed class Announcer(Action? then) : Component
    {
        protected override void OnStep()
        {
            Enabled = false;
            MainMenuManager.OnAllPlayerDataRetrievedEvent.Raise();
            then?.Invoke();
        }
    }
}
