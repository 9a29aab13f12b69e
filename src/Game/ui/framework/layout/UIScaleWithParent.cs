using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Scales its object so that it is as wide as its parent.</summary>
public sealed class UIScaleWithParent : UIComponent
{
    /// <summary>The parent's width divided by this object's.</summary>
    public float scaleRatio = 1;

    private float _prevRatio;

    protected override void OnStart() => Fit();

    protected override void OnStep() => Fit();

    private void Fit()
    {
        if (Object.Parent is not UIObject parent || Object.Width == 0)
            return;
        var ratio = parent.Width / Object.Width;
        if (ratio == _prevRatio)
            return;
        _prevRatio = ratio;
        Object.LocalScale = new(ratio / scaleRatio);
    }
}
