/*
 * Describes a trainer by part ids and colour numbers, and can tell whether the needed ids are
 * filled in.
 */
namespace MonsterFive;

/// <summary>A trainer's looks.</summary>
public class TrainerSkinData
{
    public Gender gender;
    public int skinTone;
    public int proportions;
    public string headId;
    public string eyesId;
    public int eyeR_Color;
    public int eyeL_Color;
    public string eyebrowsId;
    public int eyebrowsColor;
    public string hairId;
    public int hairColor1;
    public int hairColor2;

    /// <summary>
    /// Checks the four ids for null or empty only, not whether such parts exist or the numbers are
    /// in range.
    /// </summary>
    public bool IsValid() =>
        !string.IsNullOrEmpty(headId)
        && !string.IsNullOrEmpty(eyesId)
        && !string.IsNullOrEmpty(eyebrowsId)
        && !string.IsNullOrEmpty(hairId);
}
