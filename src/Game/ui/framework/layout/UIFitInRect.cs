using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Each time it is enabled, moves its object horizontally into a rectangle. What fits stays in its place.</summary>
public sealed class UIFitInRect : UIComponent
{
    /// <summary>By default the nearest canvas above.</summary>
    public UIObject? container;

    /// <summary>Left free at the side that the object was moved away from.</summary>
    public float margin = 15;

    private Vector2 _originalPos;

    protected override void OnWake() => _originalPos = Object.AnchoredPosition;

    protected override void OnEnable()
    {
        Object.AnchoredPosition = _originalPos;
        container ??= Object.GetInParents<Canvas>()!.Object;
        var overflow = GetOverflow(container);
        if (overflow != 0)
            Object.AnchoredPosition -= new Vector2(overflow + MathF.CopySign(margin, overflow), 0);
    }

    /// <summary>How far the farthest corner sticks out: positive to the right, negative to the left.</summary>
    private float GetOverflow(UIObject room)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Object.GetWorldCorners(corners);
        var overflow = 0f;
        foreach (var corner in corners)
        {
            var x = room.ToLocal(corner).X;
            var outside = x - Math.Clamp(x, room.LocalRect.X, room.LocalRect.Max.X);
            overflow = MathF.MaxMagnitude(overflow, outside);
        }
        return overflow;
    }
}
