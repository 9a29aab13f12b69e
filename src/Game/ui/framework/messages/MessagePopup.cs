using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The popup behind <see cref="UISystem"/>: a message with one button, or a question with two. It grows with its text.</summary>
public sealed partial class MessagePopup : UIWindowBase
{
    private RichText _title;
    private RichText _message;
    private UIObject _okButton;
    private UIObject _answerButtons;
    private Action<bool>? _onDone;

    internal void Show(string title, string message, Action<bool>? onDone, UISystem.TextAlignment alignment)
    {
        _onDone = onDone;
        _okButton.Active = onDone == null;
        _answerButtons.Active = onDone != null;
        _title.Text = title;
        _message.Text = message;
        _message.Alignment = alignment switch
        {
            UISystem.TextAlignment.Left => Alignment.MiddleLeft,
            UISystem.TextAlignment.Center => Alignment.Middle,
            UISystem.TextAlignment.Right => Alignment.MiddleRight,
            _ => _message.Alignment,
        };
        FitToMessage();
        // Opened twice, it would be on the popup stack twice.
        if (!IsOpen)
            Open();
    }

    private void Answer(bool answer)
    {
        Close();
        _onDone?.Invoke(answer);
    }
}
