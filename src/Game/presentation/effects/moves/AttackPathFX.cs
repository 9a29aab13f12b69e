using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leads the caster's picture to its opponent and back during an attack, while its body stays where it is.</summary>
public class AttackPathFX : BaseFX
{
    /// <summary>Units to the opponent's side, where the caster does not hide it.</summary>
    private const float FlankDistance = 1.7f;

    /// <summary>The share of the way to the opponent, over the skill's attack time from 0 to 1.</summary>
    public Curve advance;

    /// <summary>Units above the floor, over the same time.</summary>
    public Curve height;

    private Vector3 _path;

    internal override bool LastsThroughFall => true;

    protected override void CustomStart() => _path = Vector3.Zero;

    protected override void CustomViewMove()
    {
        if (mCasterMonsterController is { CurrentStateTag: StateTags.DEAD } fallen)
        {
            _path.Y = Math.Max(0, _path.Y - Dead.Gravity * fallen.TimeInCurrentState * Clock.FrameTime);
            mBattleView!.ShiftViews(fallen, _path);
            return;
        }
        if (mCasterMonsterController is not { CurrentSkill.SkillDef: { attackTime: > 0 } skill } caster)
            return;
        if (CasterMonsterView?.GetTransform() is not { } view)
            return;
        var progress = Math.Min(1, caster.TimeInCurrentState / skill.attackTime);
        var way = mTargetMonsterController!.GetEntityPosition() - caster.GetEntityPosition();
        var flank = -FlankDistance * view.Right;
        _path = advance.Evaluate(progress) * (way with { Y = 0 } + flank) + height.Evaluate(progress) * Vector3.UnitY;
        mBattleView!.ShiftViews(caster, _path);
    }
}
