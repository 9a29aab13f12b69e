using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The basic widgets of every screen: texts, pictures, buttons, panels, lists and popups. The game's own widgets are built by their
/// faces, such as <see cref="SkillFace.Build"/>. A widget that changes later returns the component for that in an out parameter. Plain
/// strings are keys of the language files.
/// </summary>
public static partial class Widgets
{
    public const string GroundAddress = "Art/Backgrounds/menu_ground";

    /// <summary>An empty picture. An image without any sprite would draw a plain quad.</summary>
    public static readonly Sprite Nothing = new("Nothing", new Texture("Nothing", new Picture(1, 1)));

    /// <summary>A shape of the theme with children.</summary>
    public static UIObject Shape(BoxStyle style, Place place, params SceneObject[] children) =>
        new("Shape", place) { Components = [new Box(style)], Children = children };

    /// <summary>The paper of a popup or page; without a place it covers its parent.</summary>
    public static UIObject Panel(Place? place = null, params SceneObject[] children) => Shape(Boxes.Panel, place ?? Place.Fill, children);

    /// <summary>A tab's page. It covers its parent, and is shown by its canvas.</summary>
    public static UIObject Page(string name, params SceneObject[] children) => new(name, Place.Fill)
    {
        Components = [new Canvas(), new CanvasCallbackManager()],
        Children = children,
    };

    /// <summary>The background of pages without scenery.</summary>
    public static UIObject Ground() => Picture(GroundAddress, Place.Fill);

    /// <summary>One of the icons in "Art/Icons".</summary>
    public static UIObject Icon(string name, Place place) => Icon(name, place, out _);

    public static UIObject Icon(string name, Place place, out Image image) => Picture(GetIcon(name), place, out image);

    public static Sprite? GetIcon(string name) => Assets.Get<Sprite>("Art/Icons/" + name);

    /// <summary>A picture by its address, scaled to fit.</summary>
    public static UIObject Picture(string address, Place place) => Picture(address, place, out _);

    public static UIObject Picture(string address, Place place, out Image image) => Picture(Assets.Get<Sprite>(address), place, out image);

    /// <summary>Shows nothing until it gets a sprite.</summary>
    public static UIObject Picture(Place place, out Image image) => Picture(Nothing, place, out image);

    public static UIObject Picture(Sprite? sprite, Place place, out Image image) => new(sprite?.Name ?? "Picture", place)
    {
        Components = [image = new Image { Sprite = sprite ?? Nothing, PreserveAspect = true, TakesHits = false }],
    };
}
