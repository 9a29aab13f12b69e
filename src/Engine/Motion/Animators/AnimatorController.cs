namespace MonsterFive.Engine;

/// <summary>The layers and states of an <see cref="Animator"/>. Any number of them share one.</summary>
public sealed class AnimatorController
{
    /// <param name="layers">Their movements add up; where they cannot, the later layer wins.</param>
    public AnimatorController(params AnimatorLayer[] layers)
    {
        Layers = layers;
        SpeedParameters = [.. layers.SelectMany(layer => layer.States).Select(state => state.SpeedParameter).OfType<string>().Distinct()];
        foreach (var layer in layers)
        {
            foreach (var transition in layer.Transitions)
            {
                if (!layer.States.Any(state => state.Name == transition.To))
                    Log.Error("A transition leads to the state {0}, which its layer does not have", transition.To);
            }
        }
    }

    internal AnimatorLayer[] Layers { get; }

    internal string[] SpeedParameters { get; }
}
