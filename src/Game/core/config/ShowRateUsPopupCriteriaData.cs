namespace MonsterFive;

public class ShowRateUsPopupCriteriaData
{
    /// <summary>Class name of the criterion.</summary>
    public string CriteriaName = null!;
    public object? args;
}
