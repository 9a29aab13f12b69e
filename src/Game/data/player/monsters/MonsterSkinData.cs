using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The skin and the colours that a monster wears.</summary>
public class MonsterSkinData : IPacketRecord
{
    /// <summary>Id of the skin family.</summary>
    public string skinId;
    public string monsterRaceId;

    /// <summary>0 for the skin's own colours, 1 to 3 for a generated colouring. Not sent in battles.</summary>
    public int selectedChromaOption;
    public int chromaIndex;
    public int color1Index;
    public int color2Index;
    public int color3Index;
    public int color4Index;

    public MonsterSkinData() : this("", "")
    {
    }

    public MonsterSkinData(string monsterRaceId, string skinId)
    {
        this.monsterRaceId = monsterRaceId;
        this.skinId = skinId;
    }

    public MonsterSkinData(MonsterSkinData? other) => Copy(other);

    public MonsterSkinData(PacketReader reader) => ExchangeFields(reader);

    public static MonsterSkinData Deserialize(PacketReader reader) => new(reader);

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        archive.Text(ref skinId);
        archive.Text(ref monsterRaceId);
        archive.Packed(ref chromaIndex);
        archive.Packed(ref color1Index);
        archive.Packed(ref color2Index);
        archive.Packed(ref color3Index);
        archive.Packed(ref color4Index);
    }

    public void Copy(MonsterSkinData? other)
    {
        skinId = other?.skinId ?? "";
        monsterRaceId = other?.monsterRaceId ?? "";
        selectedChromaOption = other?.selectedChromaOption ?? 0;
        chromaIndex = other?.chromaIndex ?? 0;
        color1Index = other?.color1Index ?? 0;
        color2Index = other?.color2Index ?? 0;
        color3Index = other?.color3Index ?? 0;
        color4Index = other?.color4Index ?? 0;
    }

    /// <summary>Back to the skin's own colours.</summary>
    public void Reset()
    {
        selectedChromaOption = 0;
        SetColors(null);
    }

    /// <summary>Takes the colours of the generated colouring that is selected, as the monster has them for this skin.</summary>
    public void ApplySelectedGeneratedChroma(MonsterData monster)
    {
        if (!monster.skinGeneratedChromas.TryGetValue(skinId, out var options))
        {
            Reset();
            return;
        }
        SetColors(selectedChromaOption is >= 1 and <= SkinGeneratedChromas.OptionCount ? options[selectedChromaOption - 1] : null);
    }

    /// <summary>Whether both look the same, however their colours were chosen.</summary>
    public override bool Equals(object? obj) => obj is MonsterSkinData other && Look == other.Look;

    public override int GetHashCode() => Look.GetHashCode();

    private (string, string, int, int, int, int, int) Look =>
        (monsterRaceId, skinId, chromaIndex, color1Index, color2Index, color3Index, color4Index);

    private void SetColors(GeneratedChromaOption? option)
    {
        chromaIndex = option?.chromaIndex ?? 0;
        color1Index = option?.color1Index ?? 0;
        color2Index = option?.color2Index ?? 0;
        color3Index = option?.color3Index ?? 0;
        color4Index = option?.color4Index ?? 0;
    }
}
