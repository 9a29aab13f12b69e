namespace MonsterFive;

/// <summary>The looks that stand in for one that is not valid.</summary>
public class TrainerDefaults
{
    public TrainerSkinData DefaultMale;
    public TrainerSkinData DefaultFemale;
}
