using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows a <see cref="ParticleVisual"/>, and at its stop lets the particles settle where others would cut them off.</summary>
public class LingeringPrefabFX : SpawnSimplePrefabFX
{
    /// <summary>A fallen monster keeps its buffs until the next one comes, but should not show them.</summary>
    protected override void CustomMonsterStateChanged(StateTags newState)
    {
        base.CustomMonsterStateChanged(newState);
        if (newState == StateTags.DEAD && attachToMonsterTransform && anchor == AnchorType.CASTER)
            OnStop();
    }

    protected override void Release(SceneObject item, Vector3 originalScale)
    {
        if (item.ActiveInHierarchy && item.Get<ParticleVisual>() is { } visual)
            visual.Finish(originalScale);
        else
            base.Release(item, originalScale);
    }
}
