namespace MonsterFive;

/// <summary>The cause of damage, healing or a buff: a skill or another buff.</summary>
public interface IBattleEffector
{
    MonsterController? OwnerMonster { get; }

    IScaledDef? BattleEffectorData { get; }

    /// <summary>0 without an owner.</summary>
    uint OwnerNetId { get; }

    int EffectorId { get; }

    FX_CustomData? FX_CustomData { get; }

    int HashedOwnerMonsterUID { get; }
}
