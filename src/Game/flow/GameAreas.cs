namespace MonsterFive;

/// <summary>The one place that knows every area of the game. Each area registers its own templates and scenes.</summary>
internal static class GameAreas
{
    public static void Register()
    {
        UISystem.Register();
        BootstrapScene.Register();
        MenuScene.Register();
        ChestController.Register();
        DebugLogCanvas.Register();
        UIReportingPopup.Register();
        BattleAssets.Register();
        MonsterAssets.Register();
        TrainerAssets.Register();
        Arena.Register();
        EffectLibrary.Register();
    }
}
