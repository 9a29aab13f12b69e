using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Clears what a battle has left, shows the loading screen, and loads looks and texts.</summary>
public sealed class CLIENT_INIT_GameManagerState : INIT_GameManagerState
{
    public override void OnEnter()
    {
        base.OnEnter();
        NetClient.Connection?.LocalPlayers.Clear();
        // The pages that still show portraits end behind the loading screen.
        TextureBaker.Instance.CleanCache();
        GameDataUtils.CleanHeadSpritesCache();
        CleanUpAfterBattle();
        MainMenuManager.LoadingProgress = 0;
        LoadingScreenManager.Instance.Show();

        // A load that fails has logged why, and the start-up goes on without it.
        var assetsLoadingBarrier = new SingleThreadBarrier(2, _ => clientStateMachine.StartLoadingMenu());
        GameDataManager.Instance.LoadGameAssets(status => assetsLoadingBarrier.NotifyTaskCompletion(status == AssetStatus.Succeeded));
        LocalizationManager.LoadLocalizationAssets(success =>
        {
            StateMachine.GoToState(GameStateTag.AUTHENTICATION);
            assetsLoadingBarrier.NotifyTaskCompletion(success);
        });
    }

    /// <summary>Drops the listeners, models and memory that a battle leaves behind.</summary>
    internal static void CleanUpAfterBattle()
    {
        BattleEvents.RemoveAllClientListeners();
        AnimationEvents.OnAnimationEventProduced.RemoveAll();
        GameDataUtils.UnloadAllSkinTemplates();
        Assets.UnloadUnused();
        GC.Collect();
    }
}
