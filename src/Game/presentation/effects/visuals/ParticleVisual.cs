using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The root of something drawn with particles: some layers behind a monster at its place, some in front.</summary>
public sealed class ParticleVisual : Component
{
    /// <summary>Units by which the layers count as nearer or farther than they are.</summary>
    private const float LayerDistance = 2.5f;

    /// <summary>Seconds that particles of an endless layer have left when it is finished.</summary>
    private const float FadeTime = 0.25f;

    private List<ParticleSystem> _systems;

    /// <summary>The root's scale for the next use; none unless it is finishing.</summary>
    private Vector3? _scaleAfterFinish;

    /// <param name="behind">Back to front, like <paramref name="front"/>. Large layers belong here, where they hide no face.</param>
    /// <param name="evensPerspective">Shrinks it near the camera and enlarges it far away. For visuals that need not fit a body.</param>
    public static SceneObject Build(SceneObject[] behind, SceneObject[] front, float scale = 1, bool evensPerspective = false)
    {
        var back = BuildSide("Behind", behind, -LayerDistance, firstOrder: -behind.Length);
        var content = new SceneObject("Content")
        {
            LocalScale = new(scale),
            Children = [back, BuildSide("Front", front, LayerDistance, firstOrder: 1)],
        };
        if (evensPerspective)
        {
            // Near the camera large ones grow far less, or they would fill the picture.
            content.Add(new DistanceScale(near: 0.82f * MathF.Cbrt(scale), far: 1.12f * scale));
            back.Add<BehindBothMonsters>();
        }
        var visual = new ParticleVisual { _systems = content.GetAllInChildren<ParticleSystem>(includeInactive: true) };
        return new("Visual") { Components = [visual], Children = [content] };
    }

    /// <summary>Ends the endless layers, lets the others play out, and hides the object when the last particle is gone.</summary>
    /// <param name="scaleAfterwards">What the root's scale goes back to then.</param>
    public void Finish(Vector3 scaleAfterwards)
    {
        _scaleAfterFinish = scaleAfterwards;
        foreach (var system in _systems)
        {
            if (system.Loops)
                FadeOut(system);
            else if (system.IsPaused)
                system.Play();
        }
    }

    protected override void OnStep()
    {
        if (_scaleAfterFinish != null && !_systems.Exists(static system => system.IsPlaying || system.Particles.Length > 0))
            Object.Active = false;
    }

    protected override void OnDisable()
    {
        if (_scaleAfterFinish is not { } scale)
            return;
        _scaleAfterFinish = null;
        Object.LocalScale = scale;
        // Also when only its parent was hidden, or it would start anew as soon as that is shown.
        Object.Active = false;
    }

    private static SceneObject BuildSide(string name, SceneObject[] layers, float lead, int firstOrder)
    {
        // Below a monster's view only the order counts; the drawing's is 0.
        for (var i = 0; i < layers.Length; i++)
            layers[i].GetInChildren<Renderer>(includeInactive: true)!.Order = firstOrder + i;
        return new(name) { Components = [new SortingGroup { Lead = lead }], Children = layers };
    }

    /// <summary>Its particles go through the rest of their lives in a hurry.</summary>
    private static void FadeOut(ParticleSystem system)
    {
        system.Stop();
        foreach (ref var particle in system.Particles)
        {
            if (particle.RemainingLifetime <= FadeTime)
                continue;
            particle.StartLifetime *= FadeTime / particle.RemainingLifetime;
            particle.RemainingLifetime = FadeTime;
        }
    }
}
