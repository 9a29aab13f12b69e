using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Gives a page the game's managers with the sample player signed in. No server is asked, and no state is entered.</summary>
internal static class SampleClient
{
    /// <summary>Call it before building the page. Each call makes a new player, who is <c>GameManager.Instance.UserData</c> too.</summary>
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

    /// <summary>Raises the event that the player's data has arrived once the page has started, as the menu does.</summary>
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
