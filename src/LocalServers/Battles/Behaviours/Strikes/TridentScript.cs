using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Three shots that close in on the target from different sides, each with a hit of its own.</summary>
internal sealed class TridentScript : SkillScript<TridentSkill>
{
    protected override IEnumerable Deliver()
    {
        Shot[] prongs = [ShootProng(0), ShootProng(Skill.rotationProjectile1), ShootProng(-Skill.rotationProjectile2)];
        foreach (var prong in prongs)
            yield return prong.WaitForEnd();
    }

    /// <summary>Turns the straight shot's whole way around the target.</summary>
    private Shot ShootProng(float degrees) => Shoot(Target, prong =>
    {
        var distance = Vector3.Distance(prong.Position, Target.Monster.GetTrackeableEntity()!.Position);
        var aim = prong.Position + distance * prong.Direction;
        prong.Direction = Vector3.Transform(prong.Direction, MathX.AngleAxis(degrees, Vector3.UnitY));
        prong.InitializeMotion(aim - distance * prong.Direction);
    });
}
