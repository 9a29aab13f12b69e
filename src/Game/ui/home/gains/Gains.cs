using System.Numerics;
using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Plays the gains that the managers have recorded: each flies into its counter, and their summary rises where they came from.
/// </summary>
public sealed class Gains : UIComponent
{
    private const int EffectPoolSize = 2;
    private const float SummaryTime = 2.3f;

    /// <summary>How far the summary rises. It starts slowly and speeds up.</summary>
    private const float SummaryRise = 172.5f;
    private const float SummaryStart = -30;

    /// <summary>From the battle button's middle to just above its icon. What rises from there passes beside the switch for bots.</summary>
    private static readonly Vector3 AboveBattleIcon = new(-204, 134, 0);

    private CurrencyCounters _counters;
    private UIDailyChestPanel _dailyChestPanel;
    private UIObject _battleButton;
    private UIObject _rewardSummary;
    private RichText _rewardSummaryText;
    private SimplePool _gemsFXPool;
    private SimplePool _goldFXPool;
    private SimplePool _rainbowStonesFXPool;
    private SimplePool _koFXPool;

    /// <param name="battleButton">Where those gains rise that have no place of their own.</param>
    public static UIObject Build(CurrencyCounters counters, UIDailyChestPanel dailyChestPanel, UIObject battleButton, out Gains gains)
    {
        gains = new() { _counters = counters, _dailyChestPanel = dailyChestPanel, _battleButton = battleButton };
        return new(nameof(Gains), Place.Fill) { Components = [gains], Children = [gains.BuildSummary()] };
    }

    public void PlayPending()
    {
        var gains = TakePendingGains();
        var summary = new StringBuilder();
        foreach (var gain in gains)
            summary.Append(Play(gain));
        _counters.Refresh();
        if (summary.Length > 0)
            ShowSummary(summary.ToString().TrimEnd('\n'), GetOrigin(gains[^1]));
    }

    /// <summary>A popup that opens while the summary rises lies over it.</summary>
    internal void LieBelow() => _rewardSummary.Get<Canvas>()!.Order = CanvasOrder.Popups - 1;

    protected override void OnWake()
    {
        _gemsFXPool = CreatePool("gems");
        _goldFXPool = CreatePool("gold");
        _rainbowStonesFXPool = CreatePool("stones");
        _koFXPool = CreatePool("ko");

        SimplePool CreatePool(string icon) => new(new(() => UIParticlesToTarget.Build(icon)), EffectPoolSize, parent: Object);
    }

    /// <summary>The latest first, and one of each type: two that counted in one counter would overwrite each other.</summary>
    private static List<PlayerDataChangedEvent> TakePendingGains()
    {
        var gains = new List<PlayerDataChangedEvent>();
        while (GameManager.Instance.pendingPlayerDataEvents.TryPop(out var gain))
        {
            if (gain.changedAmount == 0)
                continue;
            if (gains.Find(other => other.type == gain.type) is { } later)
            {
                later.prevValue = gain.prevValue;
                later.changedAmount += gain.changedAmount;
            }
            else
            {
                gains.Add(gain);
            }
        }
        return gains;
    }

    private static ParticleSystem TakeParticles(SimplePool pool) => pool.Get()!.Get<ParticleSystem>()!;

    private Vector3 GetOrigin(PlayerDataChangedEvent gain) =>
        gain.fromBattle || gain.originator.IsNullOrDestroyed() ? GetMiddle(_battleButton) + AboveBattleIcon : GetMiddle(gain.originator);

    private static Vector3 GetMiddle(SceneObject item) =>
        item is UIObject { LocalRect.Centre: var middle } ? item.ToWorld(new(middle, 0)) : item.Position;

    /// <returns>The gain's line of the summary; empty unless it is a currency.</returns>
    private string Play(PlayerDataChangedEvent gain)
    {
        switch (gain.type)
        {
            case PlayerDataChangedEvent.DataType.GOLD:
                return PlayCurrency(_goldFXPool, _counters.Gold, "GoldAdded", "#FFCA49");
            case PlayerDataChangedEvent.DataType.GEMS:
                return PlayCurrency(_gemsFXPool, _counters.Gems, "GemsAdded", "#5DBDFB");
            case PlayerDataChangedEvent.DataType.RAINBOW_STONES:
                return PlayCurrency(_rainbowStonesFXPool, _counters.RainbowStones, "RainbowStoneAdded", "purple");
            case PlayerDataChangedEvent.DataType.DAILY_KO when gain.changedAmount > 0:
                GainFlight.PlayKnockOuts(gain.prevValue, gain.changedAmount, TakeParticles(_koFXPool), _dailyChestPanel, GetOrigin(gain),
                    _dailyChestPanel.m_koIcon.Position);
                return "";
            default:
                return "";
        }

        string PlayCurrency(SimplePool pool, CounterFace counter, string sound, string color)
        {
            GainFlight.PlayCurrency(gain.prevValue, gain.changedAmount, TakeParticles(pool), counter, GetOrigin(gain),
                counter.Icon.Position, sound);
            return gain.changedAmount > 0 ? $"<color={color}>+{CounterFace.Format(gain.changedAmount)}</color>\n" : "";
        }
    }

    /// <summary>Its lines stand on the place they rise from.</summary>
    private UIObject BuildSummary() => _rewardSummary = new UIObject("RewardSummary", Place.Centre(0, 0) with { Pivot = new(0.5f, 0) })
    {
        Components =
        [
            new Canvas { TakesHits = false }, new GroupFader(), new UIKeepInScreen(),
            new VerticalLayout { ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Preferred },
            new ContentFitter { Width = Fit.Preferred, Height = Fit.Preferred },
        ],
        Children = [Widgets.Value(Place.Fill, out _rewardSummaryText, 64)],
    }.Inactive();

    private void ShowSummary(string text, Vector3 origin)
    {
        _rewardSummaryText.Text = text;
        _rewardSummary.Get<Canvas>()!.Order = CanvasOrder.Toasts;
        _rewardSummary.Active = true;
        Rise(0);
        _rewardSummary.Tween(SummaryTime, Rise, key: "rise").Then(() => _rewardSummary.Active = false);

        void Rise(float share)
        {
            _rewardSummary.Position = origin + new Vector3(0, SummaryStart + SummaryRise * share * share, 0);
            _rewardSummary.Get<GroupFader>()!.Alpha = Math.Min(1, 1.5f - share);
        }
    }
}
