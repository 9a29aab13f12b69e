/*
 * Holds the colours from which a skin's look is picked by index, one index per list. A main colour
 * and its top colour are looked up with separate getters, which treat a bad index differently:
 * main colours fall back to the first one, top colours to clear. Serialize and Deserialize convert
 * the whole set to and from its text form, so a new field must be added to both and to
 * SerializableChroma.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A colour set of a skin. A monster takes one colour from each of the four lists.</summary>
public partial class Chroma
{
    public List<Color> color1 = [];

    /// <summary>Second colours, towards which the first ones fade at the top; the same for lists 2 and 3.</summary>
    public List<Color> color1_Top = [];
    public List<Color> color2 = [];
    public List<Color> color2_Top = [];
    public List<Color> color3 = [];
    public List<Color> color3_Top = [];
    public List<Color> color4 = [];
    public float probability = 1;
    public string name;

    public Color GetColor1(int index) => GetOrFirst(color1, index);

    public Color GetColor2(int index) => GetOrFirst(color2, index);

    public Color GetColor3(int index) => GetOrFirst(color3, index);

    public Color GetColor4(int index) => GetOrFirst(color4, index);

    public Color GetColor1_Top(int index) => GetOrClear(color1_Top, index);

    public Color GetColor2_Top(int index) => GetOrClear(color2_Top, index);

    public Color GetColor3_Top(int index) => GetOrClear(color3_Top, index);

    public SerializableChroma Serialize() => new()
    {
        color1 = ToTexts(color1),
        color1_Top = ToTexts(color1_Top),
        color2 = ToTexts(color2),
        color2_Top = ToTexts(color2_Top),
        color3 = ToTexts(color3),
        color3_Top = ToTexts(color3_Top),
        color4 = ToTexts(color4),
        probability = probability,
        name = name,
    };

    /// <summary>
    /// Overwrites every field and puts new lists in place of the old ones, so a list taken from
    /// this object earlier no longer follows it.
    /// </summary>
    public void Deserialize(SerializableChroma serializable)
    {
        color1 = ToColors(serializable.color1);
        color1_Top = ToColors(serializable.color1_Top);
        color2 = ToColors(serializable.color2);
        color2_Top = ToColors(serializable.color2_Top);
        color3 = ToColors(serializable.color3);
        color3_Top = ToColors(serializable.color3_Top);
        color4 = ToColors(serializable.color4);
        probability = serializable.probability;
        name = serializable.name;
    }

    /// <summary>
    /// An index outside the list gives the first colour: with three colours, both -1 and 3 give
    /// colour 0. The list must hold at least one colour, as an empty one throws.
    /// </summary>
    private static Color GetOrFirst(List<Color> colors, int index) => colors[index >= 0 && index < colors.Count ? index : 0];

    /// <summary>
    /// Unlike the main colours, a top list may be empty or shorter than its partner: with one top
    /// colour, index 1 gives clear instead of repeating colour 0.
    /// </summary>
    private static Color GetOrClear(List<Color> colors, int index) => index >= 0 && index < colors.Count ? colors[index] : Color.Clear;

    private static List<string> ToTexts(List<Color> colors) => colors.ConvertAll(color => color.ToHex());

    private static List<Color> ToColors(List<string> texts) => texts.ConvertAll(Color.Hex);
}
