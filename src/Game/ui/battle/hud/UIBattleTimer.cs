/*
 * Counts down from the total given to Initialize by subtracting the battle's own clock in each
 * step. It looks for the battle until one is found, and leaves the text alone while that clock is
 * not finite.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The time left to fight, red in its last quarter.</summary>
public sealed class UIBattleTimer : UIComponent
{
    private const float WarningShare = 0.25f;

    /// <summary>Seconds for which the texts are kept; a longer battle makes its first ones as they come.</summary>
    private const int PreparedSeconds = 600;

    /// <summary>
    /// The index is the second itself, so the entries run from 0:00 to 9:59.
    /// </summary>
    private static readonly string[] Texts = [.. Enumerable.Range(0, PreparedSeconds).Select(Format)];

    private RichText _text;
    private Battle? _battle;
    private int _totalTime;

    public static UIObject Build(Place place, out UIBattleTimer timer)
    {
        timer = new UIBattleTimer();
        return Widgets.Shape(Boxes.Dark with { Radius = 32 }, place, Widgets.Value(Place.Fill, out timer._text, 62).Named("Timer"))
            .Named("BattleTimer")
            .With(new GroupFader(), new ClipPlayer(BattleMotions.FromAbove) { PlaysOnActivation = true }, timer);
    }

    /// <param name="totalTime">Seconds.</param>
    public void Initialize(int totalTime) => _totalTime = totalTime;

    protected override void OnStep()
    {
        _battle ??= Scenes.Find<Battle>();
        if (_battle == null || !float.IsFinite(_battle.CurrentBattleTime))
            return;
        // Held at zero, so a battle that runs over shows 0:00 and no negative time.
        var timeLeft = Math.Max(0, _totalTime - _battle.CurrentBattleTime);
        // With a total of 120 the colour changes below 30 seconds, and nothing here changes it
        // back.
        if (timeLeft < WarningShare * _totalTime)
            _text.Color = Theme.Foe;
        // The fraction is cut off: 59.9 seconds show as 0:59.
        var seconds = (int)timeLeft;
        _text.Text = seconds < Texts.Length ? Texts[seconds] : Format(seconds);
    }

    private static string Format(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
}
