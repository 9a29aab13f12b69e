using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Shows a control as if the player were just using it.</summary>
internal sealed class Pose(Control control, ControlState state) : Component
{
    protected override void OnStart()
    {
        control.Interactable = state != ControlState.Off;
        control.IsHovered = state == ControlState.Hovered;
        if (state == ControlState.Pressed)
            control.OnPointerDown(new());
    }
}
