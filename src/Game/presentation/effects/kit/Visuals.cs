using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>
/// The objects that effects show, in the look of any attribute. Each method registers a template and returns its reference, for a
/// projectile's record or for <see cref="FX"/> to place.
/// </summary>
public static partial class Visuals
{
    private static readonly float[] Scales = [0.85f, 1, 1.15f, 1.45f];

    /// <summary>Registers a visual of one's own making; see <see cref="ParticleVisual.Build"/> and <see cref="Layers"/>.</summary>
    /// <param name="name">Must be unique, so it includes whatever the builder depends on. No dot.</param>
    public static AssetReference Define(string name, Func<SceneObject> build)
    {
        var address = "FX/" + name;
        Assets.RegisterTemplate(address, build);
        return new(address);
    }

    private static AssetReference Define(string name, Attribute attribute, Func<AttributeLook, SceneObject> build) =>
        Define($"{name}_{attribute}", () => build(AttributeLook.Of(attribute)));

    private static AssetReference Define(string name, Attribute attribute, Power power, Func<AttributeLook, Power, SceneObject> build) =>
        Define($"{name}_{attribute}_{power}", () => build(AttributeLook.Of(attribute), power));

    private static float ScaleOf(Power power) => Scales[(int)power];

    private static SceneObject With(this SceneObject visual, Component component)
    {
        visual.Add(component);
        return visual;
    }
}
