using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows a <see cref="ParticleVisual"/>, and at its stop lets the particles settle where others would cut them off.</summary>
public class LingeringPrefabFX : SpawnSimplePrefabFX
{
    protected override void CustomStart()
    {
        // The custom data holds a place on the field, which only an effect on the field should use.
        if (anchor != AnchorType.FIELD)
            m_fx_customData = null;
        base.CustomStart();
    }

    protected override void Release(SceneObject item, Vector3 originalScale)
    {
        if (!item.ActiveInHierarchy || item.Get<ParticleVisual>() is not { } visual)
        {
            base.Release(item, originalScale);
            return;
        }
        // A stopped effect is no longer put back to the floor, so it must not hang on a monster that may jump.
        if (snapToGround)
            item.SetParent(mBattleView?.FXHolder);
        visual.Finish(originalScale);
    }
}
