using System.Numerics;

namespace MonsterFive;

/// <summary>A missile or a growing explosion. The server decides what it hits; clients fly it in between.</summary>
public partial class Projectile
{
    public int boundEntityId;
    public EffectorType sourceType;

    /// <summary>Id of the skill or buff that fired it.</summary>
    public int effectorId;

    /// <summary>Decides who wins when projectiles and beams meet.</summary>
    public float mPower;

    /// <summary>Units a second; of an explosion, the growth of its radius.</summary>
    public float Speed;

    /// <summary>Ids of the shapes that it has already had its effect on.</summary>
    public readonly List<int> mAffectedEntities = [];
    public bool isAlive = true;
    public bool continueOnCollision;

    public BattleEntity? Entity { get; set; }

    public Vector3 InitialPosition { get; set; }

    /// <summary>Of length 1.</summary>
    public Vector3 Direction { get; set; }

    public Vector3 Up { get; set; } = Vector3.UnitY;

    public Battle? Battle { get; set; }

    public MonsterController? CasterMonster { get; set; }

    public MonsterController? TargetMonster { get; set; }

    /// <summary>What fired it, where that is known: on the server.</summary>
    public IBattleEffector? BattleEffector { get; set; }
}
