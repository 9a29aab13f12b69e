using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A label that shows a time span. It can be set in every frame: it creates a new text only if that reads differently.</summary>
public sealed class TimeLabel(RichText label)
{
    private long? _shownSeconds;

    public string Text => label.Text;

    public void Show(TimeSpan span)
    {
        var showsSeconds = span.TotalHours < 1;
        var seconds = showsSeconds ? (long)span.TotalSeconds : (long)span.TotalMinutes * 60;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        label.Text = DataUtils.FormatRushTime(span);
    }
}
