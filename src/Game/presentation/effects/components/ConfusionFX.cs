/*
 * Enabling finds the skill buttons, lays a touch panel over the screen and notes a start and a
 * target for each button. Each step then moves the buttons towards their targets, and disabling
 * removes the panel and puts them back. The arrays run parallel by button index; targets are
 * screen positions, starts are anchored ones.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>While its object shows, the skill buttons wander over the screen, and a touch beside the HUD uses the first skill.</summary>
public class ConfusionFX : Component
{
    private const float ArrivalDistance = 0.1f;

    /// <summary>Pixels a second.</summary>
    public float speed = 40;

    /// <summary>The farthest that a button goes before it turns.</summary>
    public float amplitude = 40;

    /// <summary>Makes the <see cref="UIObject"/> that catches the touches.</summary>
    public Template panelPrefab;
    public SceneObject? panelInstance;

    private UIObject[] _buttonRects = [];
    private Vector2[] _targetPositions = [];

    /// <summary>Within their panel, which may slide meanwhile.</summary>
    private Vector2[] _initialPositions = [];
    private Vector2 _halfButton;

    protected override void OnEnable()
    {
        var hud = Scenes.FindByName("Canvas/PlayerHUD") ?? Scenes.FindByName("Canvas/EnemyHUD");
        // Without a first button nothing is set up, and the empty button array leaves the steps
        // nothing to move.
        if (hud?.Find("Tabs/SkillsPanel") is not { Children: [UIObject first, ..] } buttonRoot)
            return;
        AddPanel(hud);
        _halfButton = first.Size / 2;
        _buttonRects = [.. buttonRoot.Children.OfType<UIObject>()];
        _initialPositions = [.. _buttonRects.Select(button => button.AnchoredPosition)];
        _targetPositions = [.. _buttonRects.Select(button => ChooseTarget(button.GetScreenPosition()))];
    }

    protected override void OnStep()
    {
        for (var i = 0; i < _buttonRects.Length; i++)
        {
            var position = _buttonRects[i].GetScreenPosition();
            var way = _targetPositions[i] - position;
            if (way.Length() <= ArrivalDistance)
            {
                _targetPositions[i] = ChooseTarget(position);
                continue;
            }
            // Capped at the way left, so no button overshoots: at speed 40 a frame of 0.05 s moves
            // it 2 pixels, or 1 if only 1 is left.
            var step = MathX.Normalize(way) * Math.Min(way.Length(), speed * Clock.FrameTime);
            _buttonRects[i].SetScreenPosition(KeepOnScreen(position + step));
        }
    }

    protected override void OnDisable()
    {
        // Has to precede Destroy, since the image is looked up inside the panel.
        panelInstance?.GetInChildren<ConfusionImageFX>()?.FadeAway(Object.Root);
        panelInstance?.Destroy();
        panelInstance = null;
        for (var i = 0; i < _buttonRects.Length; i++)
            _buttonRects[i].AnchoredPosition = _initialPositions[i];
        // Emptied so that a later enable that finds no buttons does not move these.
        _buttonRects = [];
    }

    private void AddPanel(SceneObject hud)
    {
        var panel = (UIObject)panelPrefab.Instantiate(hud.Parent!);
        panel.SiblingIndex = hud.SiblingIndex - 1;
        panel.Put(Place.Fill);
        panel.Add<EventTrigger>().Add(PointerEventKind.Down, _ => BattleUtils.GetLocalPlayer()?.DoSkill(0, 0, -1f));
        panelInstance = panel;
    }

    /// <summary>
    /// Dropping Z from a random direction shortens it to between 0 and 1, so targets lie at varied
    /// distances up to amplitude.
    /// </summary>
    private Vector2 ChooseTarget(Vector2 from) => KeepOnScreen(from + MathX.RandomOnSphere().AsVector2() * amplitude);

    /// <summary>
    /// A button 100 wide on a screen 1920 wide keeps X between 50 and 1870.
    /// </summary>
    private Vector2 KeepOnScreen(Vector2 point) => Vector2.Clamp(point, _halfButton, Screen.Size - _halfButton);
}
