namespace MonsterFive;

public class TrainerOutfitData
{
    /// <summary>Ids of the parts that are worn.</summary>
    public List<string> equippedClothes = [];
}
