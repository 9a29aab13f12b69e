/*
 * Turns an opened chest's contents into a stack of rewards, presents them as cards and ends with a
 * summary. RewardsToStack fills the stack; ShowNextReward pops a reward, fills the card through
 * ProcessReward and sends it off with LaunchCard. A tap reaches Advance, which hurries a moving
 * card or starts ShowNextReward again, and an empty stack leads to ShowSummary. The summary's
 * entries are added as the cards are filled. ResetRewards has to run before the rewards of a new
 * chest are pushed.
 */
using System.Collections;
using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Shows the rewards one card at a time, and collects them for the summary.</summary>
public partial class UIChestOpenWindow
{
    /// <summary>A tap on a card that is still moving shortens its animation to this many seconds.</summary>
    private const float HurriedTime = 0.1f;

    /// <summary>The final position of a card, from the window's middle.</summary>
    private static readonly Vector2 RewardPanelPosOffset = new(440, 30);

    /// <summary>
    /// Fits between the head, which ends at 38 + 360 = 398, and the level line at 506.
    /// </summary>
    private static readonly Place MonsterTextPlace = Place.Top(0, 432, 660, 64);
    /// <summary>
    /// Starts below the picture, which ends at 50 + 520 = 570.
    /// </summary>
    private static readonly Place PictureTextPlace = Place.Top(0, 600, 660, 110);

    private readonly Stack<ChestReward> _rewardStack = new();

    private UIObject _rewardPanel;
    private UIObject _monsterFacePanel;
    private HeadFace _monsterFace;
    private Image _rewardImage;
    private RichText _rewardText;
    private RichText _levelText;
    private UIAnimatedProgressBar _progressBar;
    private RewardSummaryFace _summary;

    /// <summary>
    /// The tweens of the latest card, kept so that Advance can shorten them and ShowNextReward can
    /// cancel them. Empty before the first card.
    /// </summary>
    private Tween[] _cardTweens = [];

    /// <summary>Whether a tap counts.</summary>
    private bool _canSkipSpawnAnimation;

    /// <summary>The card has arrived.</summary>
    private bool _nextRewardReady;
    /// <summary>
    /// Lets Collect run once: ShowSummary sets it, and Collect clears it before the fade, so a
    /// second press during the fade does nothing.
    /// </summary>
    private bool _isInSummary;

    /// <summary>The rewards come off the stack in reverse: candy first, gold last.</summary>
    public static void RewardsToStack(OpenChestResult chestContents, Stack<ChestReward> stack)
    {
        // The push order decides the show order. A chest with 100 gold, 5 gems and an egg shows
        // the egg, then the gems, then the gold.
        PushCurrency(ChestReward.Gold, chestContents.Gold);
        PushCurrency(ChestReward.Gems, chestContents.Gems);
        PushCurrency(ChestReward.RainbowStones, chestContents.RainbowStones);
        // An egg without a definition gets no card. The name is stored because ShowEgg finds the
        // definition by it again.
        if (chestContents.Egg != null && GameDataManager.Instance.GetEggDef(chestContents.Egg.ItemId) is { } egg)
            stack.Push(new(ChestReward.Egg, 0, egg.Name));
        foreach (var (monsterUID, amount) in chestContents.Candy ?? [])
            stack.Push(new(ChestReward.Candy, amount, monsterUID));

        void PushCurrency(string type, int amount)
        {
            // Amounts of zero or less get no card.
            if (amount > 0)
                stack.Push(new(type, amount));
        }
    }

    /// <summary>A card is on its way, so the next tap counts.</summary>
    public void AnimationEvent_OnRewardSpawned() => _canSkipSpawnAnimation = true;

    /// <summary>
    /// Serves the head on the card and the one in the summary. The portrait's task is not awaited,
    /// so the card does not wait for it.
    /// </summary>
    private static void ShowHead(HeadFace head, MonsterData monster, MonsterDef race)
    {
        head.Attribute = (MonsterDef.Attribute)race.mainAttribute1;
        head.ShowPortrait(monster.SelectedSkinData).Forget();
    }

    private void ResetRewards()
    {
        // Taps are ignored until the first card is launched. _nextRewardReady may still be true
        // from the last chest, which does no harm, as LaunchCard clears it before it lets taps
        // through.
        _canSkipSpawnAnimation = false;
        _isInSummary = false;
        _rewardStack.Clear();
        _rewardPanel.Active = false;
        _summary.Object.Active = false;
        _summary.Clear();
    }

    private void Advance()
    {
        if (_nextRewardReady)
        {
            // Cleared before the routine starts, so that a second tap during its one-frame wait
            // cannot pop another reward. It stays false after the last card.
            _canSkipSpawnAnimation = false;
            StartRoutine(ShowNextReward());
            return;
        }
        foreach (var tween in _cardTweens)
            tween.Duration = HurriedTime;
    }

    /// <summary>
    /// Started when the chest has opened and again by each tap on an arrived card. It loops only to
    /// pass over rewards that cannot be presented, at a cost of one frame each.
    /// </summary>
    private IEnumerator ShowNextReward()
    {
        // A tween still running from the last card would pull against the new start position,
        // scale and alpha.
        foreach (var tween in _cardTweens)
            tween.Cancel();
        while (_rewardStack.TryPop(out var reward))
        {
            _rewardPanel.Active = true;
            // Keeps the card invisible while its contents change and the frame passes; LaunchCard
            // fades it in.
            _rewardPanel.Get<GroupFader>()!.Alpha = 0;
            var isPresented = ProcessReward(reward);
            if (!isPresented)
                Log.Error("Error processing chest reward. Skipping.");
            // Touch is true for one frame per presented card and then falls back, so the next card
            // can raise it again.
            _chestAnimator?.SetBool(ChestController.Touch, isPresented);
            yield return Wait.ForEndOfFrame();
            if (isPresented)
            {
                _chestAnimator?.SetBool(ChestController.Touch, false);
                LaunchCard();
                yield break;
            }
        }
        ShowSummary();
    }

    /// <summary>The card grows out of the chest.</summary>
    private void LaunchCard()
    {
        // Must come before taps are let through below, or a tap at the start would count as one on
        // an arrived card and skip it.
        _nextRewardReady = false;
        _rewardPanel.LocalPosition = _chestImage.LocalPosition;
        _rewardPanel.LocalScale = new(0.1f);
        // The horizontal move is the longest at 0.8 seconds, so its end means that the others, at
        // 0.7, 0.55 and 0.6, are over too. A hurried card gives all four the same duration.
        _cardTweens =
        [
            _rewardPanel.MoveXTo(RewardPanelPosOffset.X, 0.8f, Ease.InOutExpo).Then(() => _nextRewardReady = true),
            _rewardPanel.MoveYTo(RewardPanelPosOffset.Y, 0.7f, Ease.InOutExpo),
            _rewardPanel.ScaleTo(1, 0.55f, Ease.InOutExpo),
            _rewardPanel.FadeTo(1, 0.6f, Ease.InOutExpo),
        ];
        AnimationEvent_OnRewardSpawned();
    }

    private void ShowSummary()
    {
        _isInSummary = true;
        // The card makes way for the summary. The chest model fades out and is destroyed later by
        // End, while its light stays lit and returns to the middle with the stage.
        _rewardPanel.Active = false;
        _summary.Object.Active = true;
        if (_chestController?.Object is { } chest)
            chest.FadeTo(0, Motions.PopupClose.Length, Ease.InQuad).Then(() => chest.Active = false);
        MoveChestTo(0);
    }

    /// <returns>Whether there was something to show.</returns>
    private bool ProcessReward(ChestReward reward)
    {
        var isCandy = reward.Type == ChestReward.Candy;
        _monsterFacePanel.Active = isCandy;
        _rewardImage.Object.Active = !isCandy;
        _rewardText.Object.Put(isCandy ? MonsterTextPlace : PictureTextPlace);
        switch (reward.Type)
        {
            case ChestReward.Gold:
                ShowCurrency(reward, icon: "gold", picture: "Bundle_20", sound: "GoldReward");
                break;
            case ChestReward.Gems:
                ShowCurrency(reward, icon: "gems", picture: "Bundle_23", sound: "GemReward");
                break;
            case ChestReward.RainbowStones:
                ShowCurrency(reward, icon: "stones", picture: "Bundle_22", sound: "RbStoneReward");
                break;
            case ChestReward.Egg:
                ShowEgg(reward.CustomData);
                break;
            case ChestReward.Candy:
                // Candy is the one kind that can fail here, which makes ShowNextReward go on to
                // the next reward.
                return TryShowCandy(reward);
        }
        return true;
    }

    private void ShowCurrency(ChestReward reward, string icon, string picture, string sound)
    {
        var amount = CounterFace.Format(reward.Amount);
        // The reward type completes the localisation key, as in "currency_name_gems", so changing
        // a type's constant also changes the key that is looked up.
        _rewardText.Text = $"{amount} {GetLocalizedValue("currency_name_" + reward.Type)}!";
        _rewardImage.Sprite = GameDataManager.GetIconForBundle(picture);
        _summary.AddPicture(Widgets.GetIcon(icon), "+ " + amount);
        AudioManager.Instance.PlayOneShot(sound);
    }

    private void ShowEgg(string nameKey)
    {
        var data = GameDataManager.Instance;
        // The name serves both as the search key and as the localisation key. RewardsToStack took
        // it from a definition.
        var egg = data.EggDefs.Find(def => def.Name == nameKey)!;
        _rewardText.Text = GetLocalizedValue(nameKey);
        _rewardImage.Sprite = data.GetSpriteForEgg(egg.Sprite) ?? Assets.Get<Sprite>("Art/Eggs/Egg_03");
        _summary.AddPicture(_rewardImage.Sprite, "");
    }

    /// <summary>
    /// Fails if the monster is not in the user's pool or its race has no definition. Both are
    /// checked before any text or summary entry is made, so a failed candy leaves nothing in the
    /// summary.
    /// </summary>
    private bool TryShowCandy(ChestReward reward)
    {
        var monster = _userData.MonsterPool.Find(owned => owned.monsterUID == reward.CustomData);
        if (monster == null || !GameDataManager.Instance.MonsterDefs.TryGetValue(monster.monsterRaceID, out var race))
            return false;
        _levelText.Text = $"{GetLocalizedValue("level")} {monster.level}";
        _rewardText.Text = $"{race.name} {GetLocalizedValue("EXP")} x{reward.Amount}";
        ShowHead(_monsterFace, monster, race);
        ShowHead(_summary.AddMonster("x " + reward.Amount), monster, race);
        CountCandy(monster, reward.Amount);
        AudioManager.Instance.PlayOneShot("ExpReward");
        return true;
    }

    /// <summary>The monster has its candy already; the bar counts up to that.</summary>
    private void CountCandy(MonsterData monster, int amount)
    {
        var data = GameDataManager.Instance;
        // A separate object, so that the owned monster keeps its total. With a total of 130 and 30
        // candy just gained, the bar starts from 100 and then adds 30.
        var before = new MonsterData
        {
            monsterRaceID = monster.monsterRaceID,
            level = monster.level,
            totalCandy = monster.totalCandy - amount,
        };
        // Without a price for a next level there is nothing to count towards, so the bar stands
        // full at 1 of 1.
        if (data.GetLevelUpPrice(before) is not { } price)
        {
            _progressBar.Initialize(1, 1);
            _progressBar.SetText(GetLocalizedValue("MAX"));
            return;
        }
        var candy = (int)data.GetCandyForNextLevel(before);
        _progressBar.Initialize(candy, (int)price.Candy, enableTickSound: true, enableCompletionSound: true);
        // The delay lets the card nearly finish its 0.8 second flight before the bar moves; the
        // count ends 1.7 seconds after it was set up.
        _progressBar.AddValue(amount, time: 0.95f, delay: 0.75f);
    }

    /// <param name="CustomData">The key of an egg's name, or the unique id of the monster that gets the candy.</param>
    public sealed record ChestReward(string Type, int Amount, string CustomData = "")
    {
        public const string Gold = "gold";
        public const string Gems = "gems";
        public const string RainbowStones = "rainbowStones";
        public const string Egg = "egg";
        public const string Candy = "candy";
    }
}
