using System.Numerics;

namespace MonsterFive;

/// <summary>Draws a jumping monster lower than its body, whose height the rules need, so that the near one stays below the HUD.</summary>
public class LowJumpFX : BaseFX
{
    private const float ShownShare = 0.62f;

    internal override bool LastsThroughFall => true;

    protected override void CustomViewMove()
    {
        if (mCasterMonsterController is not { } caster)
            return;
        var lift = Math.Max(0, caster.GetEntityPosition().Y - caster.InitialPosition.Y);
        mBattleView!.ShiftViews(caster, -(1 - ShownShare) * lift * Vector3.UnitY);
    }
}
