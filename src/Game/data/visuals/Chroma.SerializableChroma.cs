/*
 * Mirrors Chroma's fields with colours as text. Chroma.Serialize fills it and Chroma.Deserialize
 * reads it back, which needs all seven lists to be non-null.
 */
namespace MonsterFive;

public partial class Chroma
{
    /// <summary>A colour set as texts, each colour "#RRGGBBAA".</summary>
    public struct SerializableChroma
    {
        public List<string> color1;
        public List<string> color1_Top;
        public List<string> color2;
        public List<string> color2_Top;
        public List<string> color3;
        public List<string> color3_Top;
        public List<string> color4;
        public float probability;
        public string name;
    }
}
