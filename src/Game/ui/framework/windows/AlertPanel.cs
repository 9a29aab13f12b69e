using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the engine's alerts above everything. Only the button closes them.</summary>
public sealed partial class AlertPanel : UIComponent
{
    private UIObject _popup;
    private UIObject _shade;
    private RichText _title;
    private RichText _text;
    private Button _button;

    protected override void OnWake()
    {
        Alert.CurrentChanged.Add(Show);
        Show();
    }

    protected override void OnDestroy() => Alert.CurrentChanged.Remove(Show);

    private void Show()
    {
        // Off and on, so that each alert comes up anew.
        _popup.Active = false;
        _shade.Active = Alert.Current != null;
        if (Alert.Current is not { } alert)
            return;
        _title.Text = RichText.Literal(alert.Title);
        _text.Text = RichText.Literal(alert.Text);
        _button.Face.Label!.Text = RichText.Literal(alert.Button);
        _popup.Active = _button.Enabled = true;
    }

    private void Press()
    {
        // A second press would answer the next alert, unread.
        _button.Enabled = false;
        _popup.Get<PopupMotion>()!.Close(() => Alert.Current?.Press());
    }
}
