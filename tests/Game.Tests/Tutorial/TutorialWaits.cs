using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The tutorial's chests and eggs take some seconds of the wall clock each, which a test's speed does not shorten.</summary>
public static class TutorialWaits
{
    /// <summary>Lets the time of the chest or egg that is counting down be over, in the store and on the client.</summary>
    public static void SkipUnlockTime(this TestPlayer account)
    {
        var user = GameManager.Instance.UserData;
        var longAgo = Clock.UtcNow.AddHours(-1);
        var state = Scenes.Find<TutorialManager>()?.CurrentState;
        if (state is Tutorial_WaitingForChest && user.Chests.Find(chest => chest.ItemInstanceId == user.ChestUnlocking) is { } chest)
        {
            account.StartChest(chest.ItemInstanceId, minutesAgo: 60);
            chest.StartUnlockingTimestamp = longAgo;
            user.ChestUnlocking = "";
            MainMenuManager.Instance.OnUpdatePlayerData();
        }
        else if (state is Tutorial_WaitingForEgg && user.Eggs is [var egg] && egg.StartUnlockingTimestamp > longAgo.AddMinutes(30))
        {
            account.StartEgg(egg.ItemInstanceId, minutesAgo: 60);
            egg.StartUnlockingTimestamp = longAgo;
            MainMenuManager.Instance.OnUpdatePlayerData();
        }
    }
}
