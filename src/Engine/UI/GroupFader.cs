namespace MonsterFive.Engine;

/// <summary>Makes its object and all below it transparent. They take hits all the same: an empty slot still receives drops.</summary>
public class GroupFader : UIComponent
{
    public float Alpha { get; set; } = 1;
}
