using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Does something at once and again after every pause, so that its motion can be seen.</summary>
internal sealed class Repeater(float pause, Action action) : Component
{
    protected override void OnStart()
    {
        action();
        Object.Tween(pause, _ => { }).Repeat(-1, action);
    }
}
