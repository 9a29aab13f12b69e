using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A part of the HUD that is hidden until the fight begins. It hides by disabling its own canvas, so that it stays active meanwhile:
/// others can find it, and it follows the battle.
/// </summary>
public abstract class UIHudPanel : UIComponent
{
    private readonly Canvas _canvas = new() { Enabled = false };

    private ClipPlayer _entrance;

    public bool IsShown => _canvas.Enabled;

    public virtual void Show()
    {
        if (!IsShown)
            _entrance.Play();
        _canvas.Enabled = true;
    }

    public virtual void Hide() => _canvas.Enabled = false;

    /// <summary>Makes the object that carries this panel.</summary>
    /// <param name="entrance">Plays when the panel is shown.</param>
    protected UIObject BuildPanel(string name, Place place, Clip entrance, bool takesHits, params SceneObject[] children)
    {
        _canvas.TakesHits = takesHits;
        _entrance = new(entrance);
        return new(name, place) { Components = [_canvas, new GroupFader(), _entrance, this], Children = children };
    }
}
