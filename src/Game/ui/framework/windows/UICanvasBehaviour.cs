using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A part of a screen that hears from the <see cref="CanvasCallbackManager"/> above it whether its canvas is on.</summary>
public class UICanvasBehaviour : UIComponent
{
    public virtual void OnCanvasEnabled() { }

    public virtual void OnCanvasDisabled() { }

    /// <summary>Every frame while the canvas is on; in the first one before <see cref="OnCanvasEnabled"/>.</summary>
    public virtual void OnUpdateWithParentCanvasEnabled() { }
}
