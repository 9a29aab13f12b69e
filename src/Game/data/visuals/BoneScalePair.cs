/*
 * Ties a bone's name to its scale, as one item of a BoneScaleSet.
 */
namespace MonsterFive;

public class BoneScalePair
{
    public string boneName;
    public float boneScale;
}
