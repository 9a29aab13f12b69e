/*
 * Registers up to two clips with the object's player on waking, under fixed names by which
 * subclasses then start them. A subclass that overrides the wake-up must call the base, or the
 * player stays null and nothing plays.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of what plays a clip when its object is selected or deselected.</summary>
public abstract class FXSelection : UIComponent
{
    private const string SelectedClip = "onSelected";
    private const string DeselectedClip = "onDeselected";

    public Clip? onSelectedAnimation;
    public Clip? onDeselectedAnimation;

    private ClipPlayer? _animationComp;

    protected override void OnWake()
    {
        _animationComp = Object.Get<ClipPlayer>() ?? Object.Add(new ClipPlayer());
        // A clip that the player already has under this name is kept; the field then only decides
        // whether it plays.
        if (onSelectedAnimation != null && !_animationComp.Has(SelectedClip))
            _animationComp.Add(onSelectedAnimation, SelectedClip);
        if (onDeselectedAnimation != null && !_animationComp.Has(DeselectedClip))
            _animationComp.Add(onDeselectedAnimation, DeselectedClip);
    }

    protected void PlaySelected()
    {
        if (onSelectedAnimation != null)
            _animationComp?.Play(SelectedClip);
    }

    protected void PlayDeselected()
    {
        if (onDeselectedAnimation != null)
            _animationComp?.Play(DeselectedClip);
    }
}
