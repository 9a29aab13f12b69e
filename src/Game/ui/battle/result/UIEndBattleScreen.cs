/*
 * Turns a finished battle into what the result screen shows. Initialize derives won, lost or drawn
 * from the battle's result, fills both sides, then sets the winner's signs and last the rewards,
 * and it stops early if no reward was received. The fields come from Build, which must have run
 * before. Gains are also pushed to GameManager's pending events, after a defeat or a draw too if
 * there is a reward.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The result screen: the winner and the rewards. It also records the gains for the home screen to animate.</summary>
public sealed partial class UIEndBattleScreen : UIComponent
{
    private const string NoAmount = "-";

    private ResultSideFace _playerSide;
    private ResultSideFace _enemySide;
    private UIMonsterCounterPanel _playerCounter;
    private UIMonsterCounterPanel _opponentCounter;
    private UIObject _playerWinnerTag;
    private UIObject _enemyWinnerTag;
    private UIObject _drawTag;
    private UIObject _confetti;
    private UIObject _fameGainPanel;
    private UIObject _rewardsPanel;
    private UIObject _battleSign;
    private UIObject _noFameSign;
    private UIObject _chestRewardPanel;
    private UIObject _noChestNote;
    private RichText _fameGain;
    private RichText _goldReward;
    private RichText _chestReward;
    private Image _chestImage;
    private Sprite? _tutorialOpponentSprite;

    /// <summary>Fills and shows the screen. Call it once: each call records the gains again.</summary>
    public void Initialize(Battle battle)
    {
        var user = GameManager.Instance.UserData;
        var isDraw = battle.CurrentBattleResult == Battle.BattleResult.Draw;
        // Apart from Draw the result is read as the number of the winning team, so anything but
        // the local team's number is a defeat.
        var hasWon = !isDraw && (int)battle.CurrentBattleResult == Player.LocalPlayerTeam;
        var hasLost = !isDraw && !hasWon;
        Object.Active = true;
        ShowPlayers(user);
        ShowWinner(hasWon, hasLost);

        var reward = battle.receivedReward;
        // Fame shows after a win or a loss, but not if it is 0; chest and gold show only after a
        // win. Each sign fills in for the panel that is missing.
        _fameGainPanel.Active = !isDraw && reward is { famePoints: not 0 };
        _rewardsPanel.Active = hasWon && reward != null;
        _battleSign.Active = !_rewardsPanel.Active;
        _noFameSign.Active = !_fameGainPanel.Active;
        if (reward == null)
            return;
        // The amount is written behind a sign of its own: 25 gives +25 after a win and -25 after a
        // defeat.
        _fameGain.Text = hasWon ? $"<color=white>+{reward.famePoints}</color>" : $"<color=red>-{reward.famePoints}</color>";
        if (hasWon)
            ShowRewards(reward);
        PushChange(PlayerDataChangedEvent.DataType.DAILY_KO, user.DailyKillsCount, reward.koCount);
        PushChange(PlayerDataChangedEvent.DataType.GOLD, user.Gold, reward.gold);
    }

    private static void PushChange(PlayerDataChangedEvent.DataType type, int previous, int amount)
    {
        var change = new PlayerDataChangedEvent { type = type, prevValue = previous, changedAmount = amount, fromBattle = true };
        GameManager.Instance.pendingPlayerDataEvents.Push(change);
    }

    private static void ShowSide(ResultSideFace side, UIMonsterCounterPanel counter)
    {
        counter.showInPostBattle = true;
        counter.Initialize();
        counter.Show();
        // Player is read only after Initialize. A side without one is hidden, and its name and
        // portrait are left alone.
        side.Object.Active = counter.Player != null;
        if (counter.Player is not { } player)
            return;
        side.Name.Text = RichText.Literal(player.PlayerName);
        side.Trainer.Sprite = GameDataManager.Instance.GetSpriteForTrainer(player.SkinID.Value);
    }

    private void ShowPlayers(UserData user)
    {
        ShowSide(_playerSide, _playerCounter);
        ShowSide(_enemySide, _opponentCounter);
        _playerSide.IsSilhouette = !user.IsTutorialFinished || user.trainerSkinID == -1;
        // Comes after ShowSide, which would overwrite the portrait.
        if (!user.IsTutorialFinished)
            _enemySide.Trainer.Sprite = _tutorialOpponentSprite;
    }

    private void ShowWinner(bool hasWon, bool hasLost)
    {
        _playerWinnerTag.Active = hasWon;
        _enemyWinnerTag.Active = hasLost;
        // In a draw both flags are false, so neither side is marked as winner or loser.
        _drawTag.Active = !hasWon && !hasLost;
        _confetti.Active = hasWon;
        _playerSide.IsWinner = hasWon;
        _playerSide.IsLoser = hasLost;
        _enemySide.IsWinner = hasLost;
        _enemySide.IsLoser = hasWon;
        if (hasWon)
            AudioManager.Instance.PlayOneShot("BattleVictory");
    }

    private void ShowRewards(Battle.BattleRewardData reward)
    {
        _goldReward.Text = reward.gold > 0 ? $"<sprite=\"ui_icons\" index=1> {reward.gold}" : NoAmount;
        var data = GameDataManager.Instance;
        // Stays null without a chest and also if its id is unknown; in both cases no picture
        // shows.
        var chest = reward.ContainsChest() ? data.ChestDefs.Find(def => def.id == reward.chestId) : null;
        _chestRewardPanel.Active = chest != null;
        // A chest without room pays its gold. Without gold the reward was not saved; with room there was no chest to win.
        var battleChests = GameManager.Instance.UserData.Chests.Count(owned => owned.Type == ChestData.ChestType.Battle);
        _noChestNote.Active = !reward.ContainsChest() && reward.gold > 0 && battleChests >= ChestData.MaxBattleChests;
        // Depends on the note set just above: with it the text is empty, otherwise a dash, until a
        // chest's name replaces it.
        _chestReward.Text = _noChestNote.Active ? "" : NoAmount;
        if (chest != null)
        {
            _chestReward.Text = LocalizationManager.GetLocalizedValue(chest.chestName);
            _chestImage.Sprite = data.GetPicture(chest);
        }
        Log.Info("[ShowBattleResultScreen] {0}", reward.famePoints);
    }
}
