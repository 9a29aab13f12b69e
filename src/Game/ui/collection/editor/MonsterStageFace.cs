/*
 * Controls the pieces of the monster's stage after Build has filled the fields. Callers set texts,
 * candy and values through the exposed pieces, and change the ground, attributes and visibility
 * through the members below.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The editor's left side: the living monster with its name, level, candy and values.</summary>
public sealed partial class MonsterStageFace : UIComponent
{
    /// <summary>
    /// Its length fixes how many attributes can show, and Build fills both places.
    /// </summary>
    private readonly Image[] _attributeIcons = new Image[2];

    private UIObject _monster;
    private Box _ground;
    private Image _light;
    private RichText _name;
    private RichText _level;
    private UIAnimatedProgressBar _candy;
    private GrowingValueFace _health;
    private GrowingValueFace _points;

    public RichText Name => _name;

    public RichText Level => _level;

    public UIAnimatedProgressBar Candy => _candy;

    public GrowingValueFace Health => _health;

    public GrowingValueFace Points => _points;

    public bool ShowsMonster { set => _monster.Active = value; }

    /// <summary>One of <see cref="MonsterGround"/>.</summary>
    public BoxStyle Ground
    {
        set
        {
            // The box takes the style's bottom colour and the glow its top colour; the other
            // settings of the given style are ignored.
            _ground.Style = Frame with { Fill = value.Bottom };
            _light.Color = value.Top;
        }
    }

    /// <summary>Up to two.</summary>
    public void ShowAttributes(Sprite?[] icons)
    {
        // Loops over the images, not the icons: with one icon the second image is switched off and
        // loses its sprite, and a third icon would be ignored.
        foreach (var (index, image) in _attributeIcons.Index())
        {
            image.Object.Active = index < icons.Length;
            image.Sprite = icons.ElementAtOrDefault(index);
        }
    }

    public void PopUpMonster() => _monster.CustomPlayAnimation(PopUp, ClipEnd.Stop);
}
