namespace MonsterFive;

/// <summary>The generated colourings of one skin, as they are stored with a monster.</summary>
public class CompressedSkinGeneratedChromas
{
    /// <summary>Id of the skin family.</summary>
    public string S;

    /// <summary>Three texts, each empty or a <see cref="GeneratedChromaOption"/>.</summary>
    public string[] O;
}
