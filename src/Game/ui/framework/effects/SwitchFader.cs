using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Fades its object in and out when that is switched on and off. Everybody else sees it inactive at once: its content fades out apart
/// from it, where no tap hits it, and then returns.
/// </summary>
/// <param name="order">Where the content lies while it fades out, among all canvases.</param>
public sealed class SwitchFader(int order) : GroupFader
{
    /// <summary>None while nothing fades out.</summary>
    private UIObject? _layer;

    /// <summary>Called once nothing of the object shows any longer, or when it is switched on again before that.</summary>
    public Action? Vanished { get; init; }

    protected override void OnEnable()
    {
        Alpha = _layer?.Get<GroupFader>()!.Alpha ?? 0;
        End();
        Object.FadeTo(1, Motions.FadeIn.Length, Ease.OutQuad);
    }

    protected override void OnDisable()
    {
        var isSwitchedOffItself = !Object.Active && Object.Parent is { ActiveInHierarchy: true };
        if (isSwitchedOffItself && Alpha > 0)
            FadeOut();
        else
            Vanished?.Invoke();
    }

    protected override void OnDestroy() => End();

    private void FadeOut()
    {
        _layer = new UIObject("Fading")
        {
            Pivot = Object.Pivot,
            Size = Object.Size,
            LocalScale = Object.LocalScale,
            Components = [new Canvas { Order = order, TakesHits = false }, new GroupFader { Alpha = Alpha }, new Exit()],
        };
        _layer.SetParent(Object.Parent, keepPlace: false);
        _layer.SiblingIndex = Object.SiblingIndex;
        _layer.Position = Object.Position;
        MoveContent(Object, _layer);
        _layer.FadeTo(0, Motions.PopupClose.Length, Ease.InQuad);
        _layer.WaitFor(Motions.PopupClose.Length, End);
    }

    private void End()
    {
        if (_layer is not { } layer)
            return;
        _layer = null;
        MoveContent(layer, Object);
        layer.Destroy();
        Vanished?.Invoke();
    }

    private static void MoveContent(SceneObject from, SceneObject to)
    {
        foreach (var child in from.Children.ToArray())
            child.SetParent(to, keepPlace: false);
    }

    /// <summary>Buttons keep their look while they fade, as in a window that closes.</summary>
    private sealed class Exit : UIComponent, IOpenable
    {
        public double OpeningTime => double.NegativeInfinity;

        public bool IsClosing => true;
    }
}
