namespace MonsterFive.Engine;

/// <summary>
/// Shows the interface below it. What lies under a disabled canvas is neither drawn nor hit, but goes on stepping.
/// Every tree of the interface has one at its root; others may sit on any object.
/// </summary>
public class Canvas : UIComponent
{
    /// <summary>
    /// Its place among all canvases of the screen, higher ones on top. Without one, a canvas lies where it stands in its tree;
    /// a root counts as 0 then.
    /// </summary>
    public int? Order { get; set; }

    /// <summary>If false, the pointer passes through to whatever lies behind.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>It fills the whole screen, so the world behind it is not drawn while it is on.</summary>
    public bool HidesWorld { get; init; }

    /// <summary>Has no effect: every canvas lies over the whole picture.</summary>
    public Camera? WorldCamera { get; set; }

    /// <summary>Drawn and hit by itself, outside the tree that it stands in.</summary>
    internal bool IsLayer => Order != null || Object.Parent is not UIObject;

    protected override void OnEnable() => Object.AnnounceCanvasChange();

    protected override void OnDisable()
    {
        if (!Object.IsDestroyed)
            Object.AnnounceCanvasChange();
    }
}
