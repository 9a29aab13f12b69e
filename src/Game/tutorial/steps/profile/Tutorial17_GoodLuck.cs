using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The narrator's farewell. Leaving opens all that the tutorial has kept locked.</summary>
public sealed class Tutorial17_GoodLuck() : TutorialSpeech("Tutorial17_Goodluck")
{
    protected override void OnStateExit()
    {
        // Wakes the daily chest, the advert chest and the season's timer.
        MainMenuManager.Instance.OnUpdatePlayerData();
        menuSceneLinker.SetShopAndFriendsLocked(false);
        Scenes.Find<ShopController>()?.Initialize().SendAndForget();
        FriendsManager.Instance.RefreshPlayerData().SendAndForget();
    }
}
