namespace MonsterFive;

/// <summary>What the baking tool writes beside the trainer's model.</summary>
public class TrainerWardrobe
{
    public List<Wearable> wearables = [];

    /// <summary>The trainers of the portraits, in their order.</summary>
    public List<Trainer> trainers = [];

    public BoneScaleSet adult = new();
    public BoneScaleSet kid = new();

    /// <summary>A top node of the model; it fits both genders.</summary>
    public class Wearable
    {
        public string Id;
        public int layer;
        public VisualSlots occupiedSlots;
        public BodyDivisions occludedDivisions;

        /// <summary>Name of the face paint that comes with it.</summary>
        public string? overlay;
    }

    public class Trainer
    {
        public TrainerSkinData look;
        public TrainerOutfitData outfit;
    }
}
