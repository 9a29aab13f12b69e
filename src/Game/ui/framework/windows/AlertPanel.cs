/*
 * Mirrors Alert.Current: a change of it, or the enabling of this component, fills and opens the
 * window, or closes it when there is no alert.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the engine's alerts above everything. Only the button closes them.</summary>
public sealed partial class AlertPanel : UIComponent
{
    private readonly UIWindowBase _window = new();

    private RichText _title;
    private RichText _text;
    private Button _button;

    protected override void OnEnable()
    {
        Alert.CurrentChanged.Add(Show);
        // The event tells only of later changes, so an alert that is current already is picked up
        // here.
        Show();
    }

    protected override void OnDisable() => Alert.CurrentChanged.Remove(Show);

    private void Show()
    {
        if (Alert.Current is not { } alert)
        {
            _window.Close();
            return;
        }
        _title.Text = RichText.Literal(alert.Title);
        _text.Text = RichText.Literal(alert.Text);
        _button.Face.Label!.Text = RichText.Literal(alert.Button);
        _window.Open();
    }

    private void Press()
    {
        _window.Close();
        // Taken before the wait, so the press reaches this alert even if another is current by
        // then.
        var alert = Alert.Current;
        this.WaitFor(Motions.PopupClose.Length, () => alert?.Press());
    }
}
