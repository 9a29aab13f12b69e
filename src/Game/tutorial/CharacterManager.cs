using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The tutorial's narrator: he comes in, types a message into his speech bubble, and waits for a tap or an answer.</summary>
public sealed class CharacterManager : UIComponent
{
    public float lettersPerSecond = 50;

    private NarratorFace _face;
    private bool _autoExecuteCallback;

    /// <summary>The current message's callback, until it has run.</summary>
    private Action? _onFinishedCallback;
    private Action? _onHidden;

    /// <summary>Seconds that have not been used for a letter yet.</summary>
    private float _typingTime;

    public enum State
    {
        HIDDEN,
        BUILDING_TEXT,
        SHOWING,
        HIDING,
        VISIBLE,
    }

    public GameEvent AcceptButtonClickedEvent { get; } = new();

    public GameEvent CancelButtonClickedEvent { get; } = new();

    public State currentState { get; private set; }

    /// <summary>The round arrow on the bubble. It needs no listener, since a tap anywhere goes on.</summary>
    public UIObject NextButton => _face.TapArrow;

    private RichText Speech => _face.Speech;

    public static UIObject Build(NarratorFace.Side side, out CharacterManager narrator)
    {
        narrator = new CharacterManager();
        var (accept, cancel) = (narrator.AcceptButtonClickedEvent, narrator.CancelButtonClickedEvent);
        return NarratorFace.Build(side, accept.Raise, cancel.Raise, out narrator._face).With(narrator);
    }

    /// <summary>Shows a message in place of any other.</summary>
    /// <param name="textHeight">Pixels by which the bubble stands higher than usual.</param>
    /// <param name="autoExecuteCallback">The callback runs as soon as the text is complete, and not with the first tap after that.</param>
    public void DisplayMessage(string localizedStringCode, float textHeight, Action? callback, bool autoExecuteCallback)
    {
        _autoExecuteCallback = autoExecuteCallback;
        _onFinishedCallback = callback;
        _onHidden = null;
        Object.Active = true;
        StopAllRoutines();
        _face.BubbleRaise = textHeight;
        _face.TakePoseFor(localizedStringCode);
        if (currentState is State.HIDDEN or State.HIDING)
            StartRoutine(FadeIn(localizedStringCode));
        else
            ShowMessage(localizedStringCode);
    }

    /// <summary>Shows a question with its two buttons, which only raise the two events.</summary>
    public void DisplayMessageWithOptions(string localizedStringCode, float textHeight, Action? callback)
    {
        _face.HasButtons = true;
        DisplayMessage(localizedStringCode, textHeight, callback, autoExecuteCallback: false);
    }

    public void CleanButtonsArea() => _face.HasButtons = false;

    /// <summary>Fades out, and calls back once hidden. A message that comes meanwhile drops the callback.</summary>
    public void Hide(Action? callback)
    {
        if (currentState == State.HIDDEN)
        {
            callback?.Invoke();
            return;
        }
        _onHidden += callback;
        if (currentState == State.HIDING)
            return;
        StopAllRoutines();
        StartRoutine(FadeOut());
    }

    /// <summary>Starts to type.</summary>
    public void ShowMessage(string localizedStringCode)
    {
        Object.Active = true;
        Speech.Text = LocalizationManager.GetLocalizedValue(localizedStringCode);
        Speech.VisibleLength = 0;
        _face.HasBubble = true;
        _face.AsksForTap = false;
        currentState = State.BUILDING_TEXT;
        if (Speech.Text == "")
            Log.Error("[ShowMessageLetterByLetter] - the full text was not set before typing began");

        // The first letter comes without a wait.
        _typingTime = 0;
        TypeLetter();
    }

    /// <summary>Completes the text at once.</summary>
    public void ShowMessage_Instant()
    {
        Speech.VisibleLength = Speech.Text.Length;
        currentState = State.VISIBLE;
        _face.AsksForTap = !_autoExecuteCallback && !_face.HasButtons;
    }

    protected override void OnStep()
    {
        if (currentState == State.BUILDING_TEXT && Pointer.WasPressed)
            FinishTyping();
        else if (currentState == State.BUILDING_TEXT)
            Type(Clock.FrameTime);
        else if (currentState == State.VISIBLE && Pointer.WasPressed)
            RunCallback();
    }

    private void Type(float seconds)
    {
        var letterTime = 1 / lettersPerSecond;
        _typingTime += seconds;
        while (_typingTime >= letterTime && currentState == State.BUILDING_TEXT)
        {
            _typingTime -= letterTime;
            TypeLetter();
        }
    }

    /// <summary>Spaces take no time: they come with the letter before them.</summary>
    private void TypeLetter()
    {
        var text = Speech.Text;
        var length = Speech.VisibleLength + 1;
        while (length < text.Length && text[length] == ' ')
            length++;
        Speech.VisibleLength = length;
        if (length >= text.Length)
            FinishTyping();
    }

    private void FinishTyping()
    {
        ShowMessage_Instant();
        if (_autoExecuteCallback)
            RunCallback();
    }

    private void RunCallback()
    {
        var callback = _onFinishedCallback;
        _onFinishedCallback = null;
        callback?.Invoke();
        // If he leaves now, the arrow fades with him.
        if (currentState != State.HIDING)
            _face.AsksForTap = false;
    }

    private IEnumerator FadeIn(string localizedStringCode)
    {
        currentState = State.SHOWING;
        _face.HasBubble = false;
        yield return Wait.ForSeconds(_face.FadeIn());
        ShowMessage(localizedStringCode);
    }

    private IEnumerator FadeOut()
    {
        currentState = State.HIDING;
        yield return Wait.ForSeconds(_face.FadeOut());
        currentState = State.HIDDEN;
        CleanButtonsArea();
        Object.Active = false;

        var callback = _onHidden;
        _onHidden = null;
        callback?.Invoke();
    }
}
