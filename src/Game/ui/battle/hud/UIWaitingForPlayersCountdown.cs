/*
 * Counts the time given to Initialize down by each frame's length, and rewrites the localized text
 * only when the whole second changes.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows how much longer the battle waits for the opponent.</summary>
public sealed class UIWaitingForPlayersCountdown : UIComponent
{
    private RichText _text;
    private float _timeLeft;
    /// <summary>
    /// Null until the first text is written, so the first step writes one even if the count is
    /// already 0.
    /// </summary>
    private int? _secondsLeftLastFrame;

    public static UIObject Build(Place place, out UIWaitingForPlayersCountdown countdown)
    {
        countdown = new UIWaitingForPlayersCountdown();
        return Widgets.Shape(Boxes.Glass, place, Widgets.Value(Place.Inset(40, 0, 40, 0), out countdown._text, 60))
            .Named("WaitingForPlayers")
            .With(new GroupFader(), new ClipPlayer(Motions.Enter) { PlaysOnActivation = true }, countdown);
    }

    public void Initialize(float countdownInSeconds) => _timeLeft = countdownInSeconds;

    protected override void OnStep()
    {
        _timeLeft -= Clock.FrameTime;
        // Rounds to the nearest second, so 7.6 shows 8 and 7.4 shows 7. Once the time has run out
        // the display stays at 0 instead of going negative.
        var seconds = Math.Max(0, (int)MathF.Round(_timeLeft));
        if (seconds == _secondsLeftLastFrame)
            return;
        _secondsLeftLastFrame = seconds;
        _text.Text = LocalizationManager.GetLocalizedValue("waiting_for_players").Replace("{0}", $"{seconds}");
    }
}
