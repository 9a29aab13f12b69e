using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One generated colouring of a skin: a colour set and a colour from each of its four lists.</summary>
public class GeneratedChromaOption
{
    public int chromaIndex;
    public int color1Index;
    public int color2Index;
    public int color3Index;
    public int color4Index;

    public GeneratedChromaOption()
    {
    }

    /// <summary>Reads the stored form, an array of the five numbers.</summary>
    public GeneratedChromaOption(string text)
    {
        if (Json.Read<int[]>(text) is not { Length: >= 5 } numbers)
            throw new FormatException($"'{text}' is no generated colouring.");
        chromaIndex = numbers[0];
        color1Index = numbers[1];
        color2Index = numbers[2];
        color3Index = numbers[3];
        color4Index = numbers[4];
    }
}
