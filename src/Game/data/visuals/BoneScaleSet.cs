namespace MonsterFive;

/// <summary>Proportions of the trainer's body.</summary>
public class BoneScaleSet
{
    public List<BoneScalePair> boneScales = [];
    public float eyesScale;
}
