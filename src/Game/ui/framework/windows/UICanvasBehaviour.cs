using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A part of a screen that the <see cref="CanvasCallbackManager"/> above it tells whether its canvas is enabled.</summary>
public class UICanvasBehaviour : UIComponent
{
    public virtual void OnCanvasEnabled() { }

    public virtual void OnCanvasDisabled() { }

    /// <summary>Every frame while the canvas is on; in the first one before <see cref="OnCanvasEnabled"/>.</summary>
    public virtual void OnUpdateWithParentCanvasEnabled() { }
}
