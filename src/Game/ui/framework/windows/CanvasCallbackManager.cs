/*
 * Polls the canvas in each step and compares it with the state seen last to notice a switch. The
 * children it tells are gathered in OnCanvasChanged, and until that has run a step does nothing.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Sits beside a canvas and tells the active <see cref="UICanvasBehaviour"/>s at and below it when that is switched.</summary>
public sealed class CanvasCallbackManager : UIComponent
{
    private Canvas _canvas;
    private List<UICanvasBehaviour>? _childrenToUpdate;
    /// <summary>
    /// Starts as false, so a canvas that is on at the first check is reported as enabled, but one
    /// that is off is not reported as disabled.
    /// </summary>
    private bool _prevCanvasEnabledState;

    protected override void OnWake() => _canvas = Object.Get<Canvas>()!;

    protected override void OnCanvasChanged() => _childrenToUpdate = Object.GetAllInChildren<UICanvasBehaviour>();

    protected override void OnStep()
    {
        if (_childrenToUpdate == null)
            return;
        if (_canvas.Enabled)
            Tell(static child => child.OnUpdateWithParentCanvasEnabled());
        if (_canvas.Enabled == _prevCanvasEnabledState)
            return;
        _prevCanvasEnabledState = _canvas.Enabled;
        if (_canvas.Enabled)
            Tell(static child => child.OnCanvasEnabled());
        else
            Tell(static child => child.OnCanvasDisabled());
    }

    private void Tell(Action<UICanvasBehaviour> hook)
    {
        foreach (var child in _childrenToUpdate!)
        {
            // The list may be older than the destruction of a child in it.
            if (!child.IsDestroyed)
                hook(child);
        }
    }
}
