using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps its object inside the nearest canvas above. Its parent must lie where that canvas does.</summary>
public sealed class UIKeepInScreen : UIComponent
{
    public void ClampToWindow()
    {
        if (Object.Parent?.GetInParents<Canvas>() is not { } canvas)
            return;
        var room = canvas.Object.LocalRect;
        var own = Object.LocalRect;
        var position = Object.LocalPosition;
        var clamped = Vector2.Clamp(new(position.X, position.Y), room.Min - own.Min, room.Max - own.Max);
        Object.LocalPosition = new(clamped, position.Z);
    }

    protected override void OnLateStep() => ClampToWindow();
}
