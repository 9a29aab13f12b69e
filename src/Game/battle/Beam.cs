using System.Numerics;

namespace MonsterFive;

/// <summary>A lasting ray from one monster towards another.</summary>
public partial class Beam
{
    public enum BeamEffectState
    {
        READY,
        COOLDOWN,
    }

    public int boundEntityId;
    public int skillId;

    /// <summary>Projectiles of less power do not count for it.</summary>
    public float mPower;
    public Vector3 targetPos;

    /// <summary>What its shape touches now; a shape may be listed twice.</summary>
    public readonly List<BattleEntity?> mCollidingEntities = [];

    /// <summary>The monsters among them, each once.</summary>
    public readonly List<MonsterController> mCollidingMonsters = [];

    public BattleEntity? Entity { get; set; }

    public MonsterController? Caster { get; set; }

    public MonsterController? Target { get; set; }
}
