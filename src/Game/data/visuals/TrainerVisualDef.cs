using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A part of the trainer's body or clothes.</summary>
public class TrainerVisualDef
{
    public string Id;
    public Gender gender;
    public int layer;
    public AssetReference template;
    public VisualSlots occupiedSlots;
    public BodyDivisions occludedDivisions;
}
