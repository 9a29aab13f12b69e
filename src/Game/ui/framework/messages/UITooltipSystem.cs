using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows one tooltip at a time, until the next release of the pointer.</summary>
public static class UITooltipSystem
{
    /// <summary>Seconds in which a release still belongs to the tap that asked for the tooltip.</summary>
    private const double GraceTime = 0.05;

    /// <summary>By <see cref="PositionMode"/>.</summary>
    private static readonly string[] Addresses = ["Prefabs/UI/Tooltip_top", "Prefabs/UI/Tooltip", "Prefabs/UI/Tooltip_left"];

    private static TooltipFace[] _tooltips = [];
    private static double _showTime;
    private static SceneObject? _curOwner;

    /// <summary>The side of its owner on which a tooltip lies.</summary>
    public enum PositionMode
    {
        Top = 0,
        Bottom = 1,
        Left = 2,
    }

    /// <summary>Creates the tooltips. They go with their scene, so this runs again at the first tooltip of the next one.</summary>
    public static void Init()
    {
        Hide();
        var layer = UISystem.GetToastLayer();
        _tooltips = [.. Addresses.Select(address => Assets.Get<Template>(address)!.Instantiate(layer).Get<TooltipFace>()!)];
    }

    /// <param name="owner">If its tooltip shows already, that is hidden instead.</param>
    /// <param name="container">The tooltip stays between its sides; none for the screen.</param>
    public static void Show(SceneObject? owner, Vector2 screenPos, string text, PositionMode positionMode, UIObject? container)
    {
        if (_tooltips.FirstOrDefault().IsNullOrDestroyed())
            Init();
        var isSecondRequest = owner != null && owner == _curOwner;
        Hide();
        if (isSecondRequest)
            return;
        _curOwner = owner;
        _showTime = Clock.GameTime;
        var tooltip = _tooltips[(int)positionMode];
        tooltip.Text = text;
        tooltip.Object.SetScreenPosition(screenPos);
        tooltip.Object.GetInChildren<UIFitInRect>(includeInactive: true)!.container = container;
        tooltip.Object.Active = true;
    }

    public static void Hide()
    {
        foreach (var tooltip in _tooltips)
            tooltip.Object.Active = false;
        _curOwner = null;
    }

    /// <summary>To be called every frame by the screen that shows tooltips.</summary>
    public static void Update()
    {
        if (Pointer.WasReleased && Clock.GameTime - _showTime > GraceTime)
            Hide();
    }

    internal static void Register()
    {
        foreach (var side in Enum.GetValues<PositionMode>())
            Assets.RegisterTemplate(Addresses[(int)side], () => Build(side));
    }

    private static UIObject Build(PositionMode side)
    {
        var fade = new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true };
        return TooltipFace.Build(Place.Centre(0, 0), out _, side).With(new GroupFader(), fade).Inactive();
    }
}
