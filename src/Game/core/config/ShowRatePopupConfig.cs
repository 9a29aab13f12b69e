namespace MonsterFive;

/// <summary>When to ask for a rating, and how: "Custom" is the game's own popup.</summary>
public class ShowRatePopupConfig
{
    public string PopUpToShow = null!;
    public List<ShowRateUsPopupCriteriaData> CriteriaData = null!;
}
