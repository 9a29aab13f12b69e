using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>When it starts, limits its object to a maximum size.</summary>
public sealed class UIClampSize : UIComponent
{
    /// <summary>0 for no limit.</summary>
    public float maxHeight;

    /// <summary>0 for no limit.</summary>
    public float maxWidth;

    private float _previousWidth;

    /// <summary>An object that was too wide at the last call gets the maximum width again.</summary>
    public void AdjustSize()
    {
        var wasTooWide = maxWidth != 0 && _previousWidth > maxWidth;
        _previousWidth = Object.Width;
        Object.Size = new(wasTooWide ? maxWidth : Limit(Object.Width, maxWidth), Limit(Object.Height, maxHeight));
    }

    internal static float Limit(float length, float limit) => limit == 0 ? length : Math.Min(length, limit);

    protected override void OnStart() => AdjustSize();
}
