using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Counts down to the end of a section, item or offer; then it announces the expiry and hides its object.</summary>
public sealed class ShopCountdown : UIComponent
{
    private TimeLabel _label;
    private DateTime _end;
    private Action _logExpiry;

    /// <param name="label">Of a <see cref="Widgets.Timer"/>, which is hidden when there is no end.</param>
    public static void Start(SceneObject view, RichText label, Element element, Action logExpiry)
    {
        var end = element.FindEnd();
        label.Object.Parent!.Active = end != null;
        if (end != null)
            view.Add(new ShopCountdown { _label = new TimeLabel(label), _end = end.Value, _logExpiry = logExpiry });
    }

    protected override void OnStep()
    {
        var remaining = _end - DateTimeHelper.UtcNow;
        _label.Show(remaining);
        if (remaining > TimeSpan.Zero)
            return;
        _logExpiry();
        Object.Active = false;
        ShopEvents.ElementExpiredEvent.Raise();
    }
}
