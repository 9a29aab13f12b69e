using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a battle server spawns and sends, and who takes care of it.</summary>
public static class BattleMessages
{
    /// <summary>For the client that runs. What has arrived before waits for this.</summary>
    public static void Register()
    {
        // The server counts on this order.
        NetClient.RegisterTemplate(GameDataManager.BattleTemplate!);
        NetClient.RegisterTemplate(GameDataManager.PlayerTemplate!);
        NetClient.RegisterTemplate(GameDataManager.MonsterTemplate!);

        NetClient.RegisterHandler(EntityMessageCode.Updated, BattleEntitySystem.OnEntityUpdated);
        NetClient.RegisterHandler(EntityMessageCode.Destroyed, BattleEntitySystem.OnEntityDestroyed);
        NetClient.RegisterHandler(EntityMessageCode.CollisionEnter, BattleEntitySystem.OnEntityCollided);
        NetClient.RegisterHandler(EntityMessageCode.CollisionExit, _ => { });
        NetClient.RegisterHandler(SkillMessageCode.SkillData, SkillMessageBase.Deliver);
        NetClient.RegisterHandler(BuffMessageCode.BuffData, BuffMessageBase.Deliver);
        NetClient.RegisterHandler(ProjectileMessageCode.Created, ProjectileMessage.OnCreated);
        NetClient.RegisterHandler(ProjectileMessageCode.Destroyed, ProjectileMessage.OnDestroyed);
        NetClient.RegisterHandler(BeamMessageCode.Created, BeamMessage.OnCreated);
        NetClient.RegisterHandler(BeamMessageCode.Destroyed, BeamMessage.OnDestroyed);
    }
}
