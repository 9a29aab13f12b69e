using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Shows a field as if somebody were typing in it, until somebody does. The arrow keys stay free for navigation.</summary>
internal sealed class CaretPose(InputField field) : Component
{
    protected override void OnStep()
    {
        if (field.IsFocused)
            Object.Destroy();
    }
}
