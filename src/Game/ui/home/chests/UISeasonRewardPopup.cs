using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the player's rank at the end of a season, and opens the chest for it.</summary>
public sealed partial class UISeasonRewardPopup : UIWindowBase
{
    private const string FameIcon = "<sprite=\"ui_icons\" index=2>";

    /// <summary>By place, the first one first.</summary>
    private static readonly string[] Trophies = ["Art/Trophies/large", "Art/Trophies/medium", "Art/Trophies/small"];

    private RichText _rankText;
    private RichText _prevFameText;
    private RichText _curFameText;
    private Image _itemSprite;
    private Image _trophySprite;

    private UIChestOpenWindow _rewardWindow;
    private ChestDef _chestDef;
    private ChestData _chestData;
    private Action? _callback;

    private static UserData User => GameManager.Instance.UserData;

    /// <param name="callback">Runs when the chest was opened, or at once if there is none to open.</param>
    public void Initialize(SeasonEndRewardMessage message, UIChestOpenWindow rewardWindow, Action? callback)
    {
        _callback = callback;
        _rewardWindow = rewardWindow;
        if (User.Chests.Find(owned => owned.ItemInstanceId == message.ItemInstanceID) is not { } chest)
        {
            Skip("[UISeasonRewardPopup] Chest not found in user inventory");
            return;
        }
        if (GameDataManager.Instance.GetChestDef(chest.Id) is not { } def)
        {
            Skip("[UISeasonRewardPopup] Chest not found in chest definitions");
            return;
        }
        _chestData = chest;
        _chestDef = def;
        _itemSprite.Sprite = GameDataManager.Instance.GetPicture(def);
        var trophy = Trophies.ElementAtOrDefault(message.PositionInRank - 1);
        _trophySprite.Object.Active = trophy != null;
        if (trophy != null)
            _trophySprite.Sprite = Assets.Get<Sprite>(trophy);
        _rankText.Text = $"#{message.PositionInRank}";
        _prevFameText.Text = $"{FameIcon} {message.PreviousFame}";
        _curFameText.Text = $"{FameIcon} {message.CovertedFame}";
        Open();
        MayClose = false;
    }

    public void OpenButtonOnClick()
    {
        if (_rewardWindow.IsOpen)
            return;
        _rewardWindow.OnRewardsWindowFinished.Add(OnRewardWindowFinished);
        _rewardWindow.Initialize(User, ContainerState.Unlocked, _chestDef, _chestData.ItemInstanceId,
            originator: null, callback: null, invokeFinishEvent: true);
    }

    public void OnRewardWindowFinished()
    {
        _rewardWindow.OnRewardsWindowFinished.Remove(OnRewardWindowFinished);
        // The message is the only way to this chest: it stays in the inbox until the chest is open. The player may try again, or leave.
        if (User.Chests.Contains(_chestData))
        {
            MayClose = true;
            return;
        }
        Close();
        _callback?.Invoke();
    }

    private void Skip(string error)
    {
        Log.Error(error);
        _callback?.Invoke();
    }
}
