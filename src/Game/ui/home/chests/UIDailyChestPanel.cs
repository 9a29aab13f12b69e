/*
 * Runs the daily chest slot as a state machine. Initialize picks the oldest daily chest and sets
 * nextState, OnEnterState dresses the face for the new state, and UpdateState counts down while
 * the slot is Empty and asks for a chest when the time is up. Refresh and SetValue lead back into
 * Initialize with the user data and window it stored, so Initialize has to come first. The count
 * on show lives in _localKoCount, apart from the player's total, so that knock-outs in flight are
 * added as they arrive through AddKOs.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The daily chest, which opens for knock-outs. While the player has none, it counts down to the next one and then requests it.
/// </summary>
public sealed partial class UIDailyChestPanel : ContainerSlot<UIDailyChestPanel.States>
{
    private const int HoursBetweenChests = 24;

    /// <summary>Seconds in which the counter grows and shrinks for one knock-out.</summary>
    private const float PulseTime = 0.1525f;
    private const float PulseScale = 0.19f;

    private readonly ShowTooltip _tooltip = new()
    {
        localizedStringKey = "UIDailyChestPanel_tooltip",
        positionMode = UITooltipSystem.PositionMode.Top,
    };

    /// <summary>
    /// Null when the player holds no daily chest. Initialize chooses Locked or Unlocked only when
    /// both this and _chestDef were found.
    /// </summary>
    private ChestData? _chestData;
    private ChestDef? _chestDef;
    private UserData _userData;

    /// <summary>The knock-outs shown: the player's own without those in flight.</summary>
    private int _localKoCount;

    public enum States
    {
        None,
        Unavailable,
        Empty,
        Locked,
        Unlocked,
    }

    /// <summary>Where knock-outs fly to.</summary>
    public UIObject m_koIcon => Face.CountIcon;

    /// <summary>Knock-outs that the player has, but that are still flying here. <see cref="AddKOs"/> counts them.</summary>
    public int KnockOutsInFlight { get; set; }

    public UIChestOpenWindow RewardWindow { get; private set; }

    /// <summary>
    /// An origin of 08:00 UTC makes the next chest due at 08:00 UTC the day after. Apply moves the
    /// origin on with a granted request, which restarts the countdown.
    /// </summary>
    private DateTime NextChestTime => _userData.KoChestTimerOrigin.AddHours(HoursBetweenChests);

    private bool IsChestDue => NextChestTime <= Clock.UtcNow;

    public static UIObject Build(Place place, out UIDailyChestPanel panel)
    {
        panel = new();
        return panel.BuildSlot(place, Caption.None).With(panel._tooltip);
    }

    /// <param name="koCountOverride">The knock-outs to show; below 0 the player's own, as far as they have arrived.</param>
    public void Initialize(UserData userData, UIChestOpenWindow rewardWindow, int koCountOverride)
    {
        _userData = userData;
        RewardWindow = rewardWindow;
        // An override of 0 is a real count, so -1 stands for the player's own. With 7 knock-outs
        // and 2 in flight, that shows 5.
        _localKoCount = koCountOverride >= 0 ? koCountOverride : GetArrivedKnockOuts();

        var dailyChests = userData.Chests.FindAll(chest => chest.Type == ChestData.ChestType.Daily);
        // The oldest chest is shown first. MinBy gives null for an empty list, which leads to
        // Empty below.
        _chestData = dailyChests.MinBy(chest => chest.ObtainedTimestamp);
        _chestDef = GameDataManager.Instance.GetChestDef(_chestData?.Id);
        // Comes before the early returns, because the Unavailable and Empty slots show a picture,
        // too.
        ShowPicture();
        if (!userData.IsTutorialFinished)
        {
            nextState = States.Unavailable;
            return;
        }
        if (_chestData == null || _chestDef == null)
        {
            nextState = States.Empty;
            return;
        }
        // Reaching the target is enough: of 10 needed, 9 stay Locked and 10 unlock.
        nextState = _localKoCount < _chestData.monstersToDefeat ? States.Locked : States.Unlocked;
        ShowCount(_localKoCount);
        // With two daily chests in hand, one already waits behind the shown one, so another is
        // requested only when this is the last.
        if (dailyChests.Count == 1 && IsChestDue)
            RequestStackedChest();
    }

    public void SetValue(int amount) => Initialize(_userData, RewardWindow, amount);

    /// <summary>Counts arriving knock-outs up, one by one.</summary>
    public void AddKOs(int amount)
    {
        if (amount <= 0)
            return;
        // Without a locked chest there is nothing to count up. The arrivals still leave
        // KnockOutsInFlight, or GetArrivedKnockOuts would hold them back for good.
        if (currentState != States.Locked)
        {
            KnockOutsInFlight = Math.Max(0, KnockOutsInFlight - amount);
            return;
        }
        var bar = Face.Count.Object;
        bar.Tween(PulseTime, Pulse).Repeat(amount, CountOne);

        // One full cosine wave: the scale is 1 at share 0, 1.19 at 0.5 and 1 again at 1, so
        // repeated pulses join without a jump.
        void Pulse(float share) => bar.LocalScale = new Vector3(1 + PulseScale * (1 - MathF.Cos(share * MathF.Tau)) / 2);

        void CountOne()
        {
            KnockOutsInFlight = Math.Max(0, KnockOutsInFlight - 1);
            // Checked again for each knock-out, since a Refresh may replace or remove the chest
            // while the pulses run. The knock-out has left KnockOutsInFlight by then.
            if (currentState != States.Locked || _chestData == null)
                return;
            _localKoCount++;
            if (_localKoCount >= _chestData.monstersToDefeat)
            {
                // The last knock-out skips the count and its sound, as entering Unlocked changes
                // the face and plays its own.
                nextState = States.Unlocked;
                return;
            }
            ShowCount(_localKoCount);
            AudioManager.Instance.PlayOneShot("KOsAdded");
        }
    }

    public override void OnClick()
    {
        if (currentState != States.Unlocked)
        {
            _tooltip.Show();
            return;
        }
        // A click while the window is up must not initialize it a second time.
        if (RewardWindow.Object.Active)
            return;
        RewardWindow.Initialize(
            _userData, ContainerState.Unlocked, _chestDef!, _chestData!.ItemInstanceId, Object, ShowAgainUnlessOpened, true);
        // The slot empties while the window has the chest. If the window reports that it was not
        // opened, Refresh finds the chest among the player's again and returns to Unlocked.
        nextState = States.Empty;

        void ShowAgainUnlessOpened(bool isOpened)
        {
            if (!isOpened)
                Refresh();
        }
    }

    public void OnDailyChestStartOpening() { }

    /// <summary>A second chest that the player holds takes the place of the opened one.</summary>
    public void OnDailyChestOpened(bool requestAnother) => Refresh();

    protected override void OnWake()
    {
        Listen(MainMenuManager.Instance.OnDailyChestStartOpeningEvent, OnDailyChestStartOpening);
        Listen(MainMenuManager.Instance.OnDailyChestOpenedEvent, OnDailyChestOpened);
    }

    protected override void OnEnterState()
    {
        // Clickable in each state, because OnClick answers with the tooltip while there is nothing
        // to open.
        Button.Interactable = true;
        switch (currentState)
        {
            case States.Unavailable:
                Face.State = ChestState.Unavailable;
                break;
            case States.Empty:
                Face.State = ChestState.Timed;
                // A chest that is due already, such as a new player's, is requested at once.
                if (!IsChestDue)
                    GameManager.Instance.AddDailyChestNotification(NextChestTime);
                break;
            case States.Locked:
                Face.State = ChestState.Counting;
                // Also covers a slot that becomes Locked without having been Empty, where
                // OnExitState cancels nothing.
                GameManager.Instance.CancelDailyChestNotification();
                break;
            case States.Unlocked:
                Face.State = ChestState.Open;
                AudioManager.Instance.PlayOneShot("KOChestReady");
                break;
        }
    }

    protected override void OnExitState()
    {
        if (currentState == States.Empty)
            GameManager.Instance.CancelDailyChestNotification();
    }

    protected override void UpdateState()
    {
        if (currentState != States.Empty)
            return;
        // Runs again and again while the slot is Empty. _requestInProgress stays set through the
        // wait before a retry, which keeps a due chest from being requested at each update.
        var left = NextChestTime - Clock.UtcNow;
        var isDue = left <= TimeSpan.Zero;
        Face.Timer.Show(isDue ? TimeSpan.Zero : left);
        if (isDue && !_requestInProgress)
            RequestDailyChest();
    }

    private void Refresh() => SetValue(-1);

    /// <summary>
    /// Never below 0: with 3 knock-outs in the total and 5 in flight, it gives 0.
    /// </summary>
    private int GetArrivedKnockOuts() => Math.Max(0, _userData.DailyKillsCount - KnockOutsInFlight);

    /// <summary>Without a chest, the picture of the next one.</summary>
    private void ShowPicture()
    {
        // If there is neither a chest nor a daily definition, the picture stays as it was.
        var data = GameDataManager.Instance;
        if ((_chestDef ?? data.ChestDefs.Find(def => def.Type == ChestData.ChestType.Daily)) is { } shown)
            Face.Picture.Sprite = data.GetPicture(shown);
    }

    private void ShowCount(int count)
    {
        var needed = _chestData!.monstersToDefeat;
        // The cast comes before the division, which would otherwise drop the fraction: 3 of 12
        // fills 0.25 of the bar, not 0.
        Face.Count.Value = (float)count / needed;
        Face.Count.Label.Text = $"{count} / {needed}";
    }
}
