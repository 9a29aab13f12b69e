/*
 * Projects a monster's centre plus a world offset onto the screen at each camera step and moves
 * the object there. Subclasses can call the same steps directly, to be placed at once or over a
 * fixed point.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps its object over a monster.</summary>
public class UIFollowTransform : UIComponent
{
    public MonsterController? target;

    /// <summary>World units from the monster's centre.</summary>
    public Vector3 offset;

    private BattleView? _battleView;

    protected override void OnCamera() => FollowTarget();

    protected void FollowTarget()
    {
        _battleView ??= Scenes.Find<BattleView>();
        // Without a target or view the object keeps its last place, which UIDamageMarker.StayAt
        // relies on.
        if (target != null && _battleView?.GetMonsterView(target) is { } view)
            PlaceOver(view.GetWorldSpaceCenter() + offset);
    }

    protected void PlaceOver(Vector3 worldPoint)
    {
        if (BattleView.GetPhysicalCamera() is not { } camera)
            return;
        Object.SetScreenPosition(camera.ToScreenPoint(worldPoint).AsVector2());
        Object.Get<UIKeepInScreen>()?.ClampToWindow();
    }
}
