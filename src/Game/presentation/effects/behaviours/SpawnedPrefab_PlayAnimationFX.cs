using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes an object that another effect shows play an animation, such as its closing one.</summary>
public class SpawnedPrefab_PlayAnimationFX : BaseFX
{
    public AssetReference prefabRef = new(null);
    public string animationName = "";

    protected override void CustomStart()
    {
        if (animationName.Length > 0)
            mFxController!.SpawnedPrefab_PlayAnimation(prefabRef, animationName);
    }
}
