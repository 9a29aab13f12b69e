using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets the rows or cards below its object come in one after the other.</summary>
public sealed class EnterInTurn : UIComponent
{
    private const float Pause = 0.04f;

    protected override void OnEnable()
    {
        for (var i = 0; i < Object.Children.Count; i++)
            Enter(Object.Children[i], i * Pause);
    }

    private static void Enter(SceneObject item, float delay)
    {
        (item.Get<GroupFader>() ?? item.Add<GroupFader>()).Alpha = 0;
        item.Tween(0, _ => { }, key: "enter").After(delay).Then(() => item.CustomPlayAnimation(Motions.Enter, ClipEnd.Stop));
    }
}
