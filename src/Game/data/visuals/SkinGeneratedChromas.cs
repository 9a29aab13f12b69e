using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The three generated colourings of one skin; each may be missing.</summary>
public class SkinGeneratedChromas
{
    public const int OptionCount = 3;

    public string skinId;
    public GeneratedChromaOption?[] generatedChromaOptions = new GeneratedChromaOption?[OptionCount];

    public SkinGeneratedChromas(CompressedSkinGeneratedChromas compressed)
    {
        skinId = compressed.S;
        if (compressed.O is not { Length: OptionCount } options)
        {
            Log.Error("SkinGeneratedChromas parse error: the list read from JSON doesn't have 3 entries");
            return;
        }
        for (var i = 0; i < OptionCount; i++)
        {
            if (!string.IsNullOrEmpty(options[i]))
                generatedChromaOptions[i] = new(options[i]);
        }
    }
}
