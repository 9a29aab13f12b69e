/*
 * Compares the camera's side with that of the last callback and switches the two views only when
 * it changes.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows one of two objects, by the side from which the battle's camera looks.</summary>
public class AutoSetFrontBackSprite(SceneObject frontView, SceneObject backView) : Component
{
    private CameraSide _previousSide;

    protected override void OnCamera()
    {
        if (BattleView.physicalCamera is not { } camera)
            return;
        var side = new CameraSide(camera.Object, Object.Position, Object.Forward);
        // The default previous side is neither front nor back, so the first clear side also
        // switches. Seen edge-on, the last view stays.
        var cameToFront = side.IsFront && !_previousSide.IsFront;
        var cameToBack = side.IsBack && !_previousSide.IsBack;
        if (cameToFront || cameToBack)
        {
            frontView.Active = cameToFront;
            backView.Active = cameToBack;
        }
        _previousSide = side;
    }
}
