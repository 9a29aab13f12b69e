namespace MonsterFive;

/// <summary>A line of skins, one for each race that it covers.</summary>
public class FamilySkinDef
{
    public string Id;
    public string Name;

    /// <summary>Holds the looks with which monsters are born.</summary>
    public bool IsBaseSkin;
    public string LocalizedName;
    public int GemsPrice;

    /// <summary>Price of drawing new generated colourings.</summary>
    public int ColorReRollPrice;
    public SkinDefPerRaceDictionary SkinDefs = [];
}
