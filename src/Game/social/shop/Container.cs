namespace MonsterFive;

/// <summary>A titled section of a shop tab.</summary>
public class Container : Element
{
    /// <summary>UTC; <see cref="DateTime.MinValue"/> for no countdown.</summary>
    public DateTime EndDate;
    public int Rows;
}
