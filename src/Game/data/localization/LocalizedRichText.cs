using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives a label the text of a key each time it is shown, in a size at which it fits.</summary>
public class LocalizedRichText : Component
{
    public string key;

    /// <summary>The label to fill; its own object's unless one is set.</summary>
    public RichText? label;
    public bool forceAutoSizeOnEnable = true;

    private float? _originalSize;
    private bool _hadAutoSize;

    /// <summary>Fills the label and lets it find its size, which takes a few frames.</summary>
    public async Task Init()
    {
        label ??= Object.Get<RichText>()!;
        if (_originalSize == null)
        {
            _originalSize = label.FontSize;
            _hadAutoSize = label.AutoSize;
        }
        label.Text = LocalizationManager.GetLocalizedValue(key);
        if (!forceAutoSizeOnEnable)
            return;
        await Wait.ForNextFrame();
        label.MinimumFontSize = _originalSize.Value * 0.5f;
        label.AutoSize = true;
        for (var frame = 0; frame < 3; frame++)
            await Wait.ForNextFrame();
        label.AutoSize = _hadAutoSize;
    }

    protected override void OnEnable() => Init().Forget();
}
