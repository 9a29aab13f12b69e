using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIIngameManager
{
    /// <summary>A second player's controls are smaller, to fit beside the first one's.</summary>
    private const float SecondHudScale = 0.86f;

    /// <summary>Damage numbers start below this line, so that they do not rise behind the cast bars.</summary>
    private const float DamageTopMargin = 380;

    /// <summary>The height of the controls, which would hide the marks of an enemy that has come near.</summary>
    private const float DamageBottomMargin = 318;

    /// <summary>Above the controls, and a little wider, for long reasons.</summary>
    private static readonly Place ToastPlace = Place.Inset(784, 0, 24, 268);

    /// <summary>The arena's canvases. Damage numbers lie below, so that they never hide a bar.</summary>
    public static UIObject[] Build()
    {
        var manager = new UIIngameManager { _canvas = new() { Enabled = false }, _inBattleCanvas = new() { TakesHits = false } };
        var damageInfos = new UIObject("DamageInfos", Place.Inset(0, DamageTopMargin, 0, DamageBottomMargin))
        {
            Components = [manager._inBattleCanvas],
        };
        var canvas = new UIObject("Canvas", Place.Fill)
        {
            Components = [manager._canvas, manager, manager._pictures],
            Children =
            [
                UIMonsterPanel.Build(Place.At(24, 16, 828, 132), isLocal: true, damageInfos, out manager._localMonsterPanel),
                UIBattlePlayerInfoPanel.Build(Place.At(44, 22, 400, 48), isLocal: true),
                UIMonsterCounterPanel.Build(Place.At(560, 18, 282, 54), isLocal: true, out _),
                UIBattleTimer.Build(Place.At(870, 16, 180, 100), out manager._battleTimerPanel).Inactive(),
                UIMonsterPanel.Build(Place.At(1068, 16, 828, 132), isLocal: false, damageInfos, out manager._enemyMonsterPanel),
                UIBattlePlayerInfoPanel.Build(Place.At(1476, 22, 400, 48), isLocal: false),
                UIMonsterCounterPanel.Build(Place.At(1078, 18, 282, 54), isLocal: false, out _),
                UIPlayerHUD.Build(Place.At(896, 762, 1000, 294), out manager._playerHud).Named("PlayerHUD"),
                UIPlayerHUD.Build(Place.At(-46, 782, 1000, 294), out manager._enemyHud).Named("EnemyHUD").Inactive(),
                UIWaitingForPlayersCountdown.Build(Place.Centre(1100, 120), out manager._waitingForPlayersText).Inactive(),
                UICountdown.Build(Place.Top(0, 90, 260, 260), out manager._countdownText).Inactive(),
                UIEndBattleScreen.Build(manager.Stop, out manager._endBattleScreen).Inactive(),
            ],
        };
        manager._enemyHud.Object.LocalScale = new(SecondHudScale);
        return [damageInfos, canvas, manager._toasts = UISystem.BuildToastLayer(ToastPlace)];
    }
}
