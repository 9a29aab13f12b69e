using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes the <see cref="LayoutElement"/> on its object as high as the text there.</summary>
public sealed class UIExpandibleText : UIComponent
{
    private bool _initialized;

    /// <summary>Measures again in the next step; call it after changing the text.</summary>
    public void Refresh() => _initialized = false;

    protected override void OnEnable() => Refresh();

    protected override void OnStep()
    {
        if (_initialized)
            return;
        _initialized = true;
        var height = Object.Get<RichText>()!.PreferredHeight;
        var element = Object.GetOrAdd<LayoutElement>();
        element.PreferredHeight = height;
        element.MinimumHeight = height;
    }
}
