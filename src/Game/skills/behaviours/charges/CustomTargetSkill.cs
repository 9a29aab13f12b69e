using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A run that others cannot aim at, and that the server may send to another shape than the target monster's body.</summary>
public abstract class CustomTargetSkill : SkillControllerBase
{
    private BattleEntity? _customTarget;

    public override BattleEntity? GetCustomTarget(MonsterController? target) => _customTarget;

    public override bool MovementIsTrackeable() => false;

    public override void OnMonsterStateChanged(StateTags newState)
    {
        if (newState is StateTags.IDLE or StateTags.ATTACK)
            _customTarget = null;
    }

    /// <summary>On the server, before the run begins.</summary>
    public void SetCustomTarget(BattleEntity entity)
    {
        _customTarget = entity;
        var message = CreateMessage();
        message.customTargetEntityId = entity.id;
        SendToClients(message);
    }

    public override void ReceiveMessage(PacketReader message)
    {
        var news = CreateMessage();
        news.Deserialize(message);
        if (news.customTargetEntityId != 0)
            _customTarget ??= BattleEntitySystem.Find(news.customTargetEntityId);
    }

    protected abstract CustomTargetMessage CreateMessage();
}
