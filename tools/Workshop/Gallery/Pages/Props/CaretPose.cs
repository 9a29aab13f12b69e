using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Shows a field as if somebody were typing in it, until somebody does. The keys stay free for leafing.</summary>
internal sealed class CaretPose(InputField field) : Component
{
    protected override void OnStep()
    {
        if (field.IsFocused)
            Object.Destroy();
    }
}
