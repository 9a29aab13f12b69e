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
        if (!TryRead(compressed.O, generatedChromaOptions))
            Log.Error("SkinGeneratedChromas parse error: the list read from JSON doesn't have 3 entries");
    }

    /// <summary>Reads the stored texts, of which each may be empty. False if there are not three.</summary>
    internal static bool TryRead(string[]? texts, GeneratedChromaOption?[] options)
    {
        if (texts is not { Length: OptionCount })
            return false;
        for (var i = 0; i < OptionCount; i++)
            options[i] = string.IsNullOrEmpty(texts[i]) ? null : new(texts[i]);
        return true;
    }
}
