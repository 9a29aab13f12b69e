using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.TestKit;

/// <summary>
/// One side of a <see cref="StagedBattle"/>. Its commands go to the room; one that the rules refuse is logged as an error.
/// </summary>
public sealed class StagedSide
{
    private readonly Fighter _fighter;

    internal StagedSide(Fighter fighter) => _fighter = fighter;

    /// <summary>The client's monster; null in the first frames.</summary>
    public MonsterController? Monster => NetClient.Find(_fighter.Monster.NetId) as MonsterController;

    /// <summary>Changes the server's monster. The client only gets what that sends.</summary>
    public void OnServer(Action<MonsterController> act) => NetLoopback.AsServer(() => act(_fighter.Monster));

    public void SetEnergy(int points) => OnServer(monster => SetEnergy(monster, points));

    /// <summary>Uses a skill of the active monster, with as much energy as that takes.</summary>
    public void Use(string skillName) => OnServer(monster =>
    {
        var slot = monster.Skills.FindIndex(skill => skill.SkillDef?.name == skillName);
        if (monster.GetSkill(slot) is { } wanted && monster.CurMP < wanted.ModifiableMpCost)
            SetEnergy(monster, wanted.ModifiableMpCost);
        var availability = monster.GetSkill(slot)?.CanBeUsed() ?? SkillAvailability.NULL_SKILL;
        if (availability == SkillAvailability.AVAILABLE)
            _fighter.UseSkill(slot, 1 - monster.TeamNumber, monster.CastTimer);
        else
            Log.Error("[StagedBattle] {0} cannot be used: {1}", skillName, availability);
    });

    /// <summary>Sends in the monster in a slot of the bench, from 1.</summary>
    public void Change(int slot = 1) => NetLoopback.AsServer(() =>
    {
        var availability = _fighter.Player.CanChangeMonster(slot);
        if (availability == ChangeAvailability.AVAILABLE)
            _fighter.ChangeMonster(slot);
        else
            Log.Error("[StagedBattle] the monster in slot {0} cannot come: {1}", slot, availability);
    });

    /// <summary>Knocks the active monster out, whatever protects it.</summary>
    public void KnockOut() => OnServer(monster => _fighter.Hurt(monster.CurHP, _fighter.Enemy.Monster.Skills[0]));

    private static void SetEnergy(MonsterController monster, int points)
    {
        monster.SetMP(points);
        monster.RpcOnForceReplicateMP(monster.CurMP);
    }
}
