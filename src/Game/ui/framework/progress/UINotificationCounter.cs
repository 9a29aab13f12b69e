using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A badge with the sum of several named counts. Its object is inactive while that is 0.</summary>
public sealed class UINotificationCounter : UIComponent
{
    private readonly Dictionary<string, int> _notificationsPerChannel = [];

    private RichText _notiText;

    public static UIObject Build(Place place, out UINotificationCounter counter)
    {
        counter = new UINotificationCounter();
        return Widgets.Badge(Caption.None, place, out counter._notiText).With(counter);
    }

    public void OnNotificationAmountChanged(string channel, int newAmount)
    {
        _notificationsPerChannel[channel] = newAmount;
        Redraw();
    }

    protected override void OnWake() => Redraw();

    private void Redraw()
    {
        var total = _notificationsPerChannel.Values.Sum();
        _notiText.Text = $"{total}";
        Object.Active = total > 0;
    }
}
