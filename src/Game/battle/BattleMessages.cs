using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The templates for what a battle server spawns, and the handlers for what it sends.</summary>
public static class BattleMessages
{
    /// <summary>For the running client. Messages that have arrived earlier wait for this.</summary>
    public static void Register()
    {
        // Every battle numbers its shapes from 1.
        BattleEntitySystem.Initilalize();
        foreach (var code in Enum.GetValues<SpawnCode>())
            NetClient.RegisterTemplate(GetTemplate(code)!);

        NetClient.RegisterHandler(EntityMessageCode.Updated, BattleEntitySystem.OnEntityUpdated);
        NetClient.RegisterHandler(EntityMessageCode.Destroyed, BattleEntitySystem.OnEntityDestroyed);
        NetClient.RegisterHandler(EntityMessageCode.CollisionEnter, BattleEntitySystem.OnEntityCollided);
        NetClient.RegisterHandler(EntityMessageCode.CollisionExit, _ => { });
        NetClient.RegisterHandler(SkillMessageCode.SkillData, SkillMessageBase.HandleSkillMessage);
        NetClient.RegisterHandler(BuffMessageCode.BuffData, BuffMessageBase.HandleBuffMessage);
        NetClient.RegisterHandler(ProjectileMessageCode.Created, ProjectileMessage.OnCreated);
        NetClient.RegisterHandler(ProjectileMessageCode.Destroyed, ProjectileMessage.OnDestroyed);
        NetClient.RegisterHandler(BeamMessageCode.Created, BeamMessage.OnCreated);
        NetClient.RegisterHandler(BeamMessageCode.Destroyed, BeamMessage.OnDestroyed);
    }

    private static Template? GetTemplate(SpawnCode code) => code switch
    {
        SpawnCode.Battle => GameDataManager.BattleTemplate,
        SpawnCode.Player => GameDataManager.PlayerTemplate,
        SpawnCode.Monster => GameDataManager.MonsterTemplate,
        _ => throw new ArgumentOutOfRangeException(nameof(code)),
    };
}
