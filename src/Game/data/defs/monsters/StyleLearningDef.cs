namespace MonsterFive;

/// <summary>A battle style that a race can use.</summary>
public class StyleLearningDef
{
    public string MonsterRaceID;
    public int StyleId;
    public int MinLevel;
}
