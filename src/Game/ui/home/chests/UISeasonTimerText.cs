/*
 * Writes the remaining season time into the RichText on its own object, which OnWake looks up
 * before the first update. OnStep holds the updates to the interval and leaves the wording to
 * UpdateSeasonInfoText, which other code can also call for an immediate update.
 */
using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Shows in its object's text how long the season still runs. Updated once a minute.</summary>
public sealed class UISeasonTimerText : UIComponent
{
    private const double UpdateInterval = 60;

    public DisplayMode displayMode;

    private RichText _text;
    /// <summary>
    /// In game time. It starts at 0, so the first step updates the text at once, and it stays there
    /// until a season is known.
    /// </summary>
    private double _nextUpdateTime;

    public enum DisplayMode
    {
        Short,
        Long,
    }

    /// <summary>By its largest unit alone: "2d".</summary>
    public static string SeasonTimeLeftToString(TimeSpan span) => span switch
    {
        { Days: > 0 } => span.Days + GetLocalizedValue("DaysShorthand"),
        { Hours: > 0 } => span.Hours + GetLocalizedValue("HoursShorthand"),
        _ => span.Minutes + GetLocalizedValue("MinutesShorthand"),
    };

    public void UpdateSeasonInfoText()
    {
        if (GameManager.Instance.CurrentSeasonData is not { } season)
        {
            _text.Text = "";
            return;
        }
        var isShort = displayMode == DisplayMode.Short;
        var left = season.EndDate - DateTimeHelper.UtcNow;
        // Exactly zero still counts as running and shows 0 minutes; the restart text needs a
        // negative rest.
        if (left < TimeSpan.Zero)
        {
            _text.Text = GetLocalizedValue(isShort ? "SeasonRestarting_Short" : "SeasonRestarting_Long");
            return;
        }
        var format = GetLocalizedValue(isShort ? "CurSeasonInfo_Short" : "CurSeasonInfo_Long");
        // With 2 days and 5 hours left, the format receives the season's id and the 2 days alone.
        // Less than a minute gives 0 minutes.
        _text.Text = DataUtils.SafeFormatDescription(format, season.SeasonId, SeasonTimeLeftToString(left));
    }

    protected override void OnWake() => _text = Object.Get<RichText>()!;

    protected override void OnStep()
    {
        if (Clock.GameTime < _nextUpdateTime)
            return;
        UpdateSeasonInfoText();
        // The menu's first frames come before the season is known.
        if (GameManager.Instance.CurrentSeasonData != null)
            _nextUpdateTime = Clock.GameTime + UpdateInterval;
    }
}
