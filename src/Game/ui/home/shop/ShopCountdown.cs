using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Counts down to the end of a section, item or offer; then it announces the expiry and hides its object.</summary>
public sealed class ShopCountdown : UIComponent
{
    private TimeLabel _label;
    private DateTime _end;
    private Action _logExpiry;

    /// <summary>Sections and items expire this long before their date.</summary>
    public static TimeSpan Lead { get; } = TimeSpan.FromSeconds(1);

    /// <param name="label">Of a <see cref="Widgets.Timer"/>, which is hidden when there is no end.</param>
    public static void Start(SceneObject element, RichText label, DateTime endDate, Action logExpiry, TimeSpan lead = default)
    {
        var hasEnd = endDate != DateTime.MinValue;
        label.Object.Parent!.Active = hasEnd;
        if (hasEnd)
            element.Add(new ShopCountdown { _label = new TimeLabel(label), _end = endDate - lead, _logExpiry = logExpiry });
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
