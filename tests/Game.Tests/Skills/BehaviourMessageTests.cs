/*
 * Checks that a skill or buff message from the server reaches the one behaviour whose owner and id
 * it names. The test registers the two handlers, adds a listening skill and buff to Mine, and
 * sends one message from the server side. Each listener writes the id it reads into the shared
 * Heard list, which TakeHeard turns into the text to compare.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class BehaviourMessageTests : BattleTest
{
    /// <summary>
    /// Skill 103 and buff 6 both sit on monster 0. A wrong id, the other monster or a net id that
    /// nobody has must leave the list empty.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 103, "turbo 103")]
    [InlineData(true, 0, 102, "")]
    [InlineData(true, 1, 103, "")]
    [InlineData(true, 999, 103, "")]
    [InlineData(false, 0, 6, "glow 6")]
    [InlineData(false, 1, 6, "")]
    public void AMessageReachesTheOneItNames(bool isForSkill, int monster, int id, string expected)
    {
        NetClient.RegisterHandler(SkillMessageCode.SkillData, SkillMessageBase.HandleSkillMessage);
        NetClient.RegisterHandler(BuffMessageCode.BuffData, BuffMessageBase.HandleBuffMessage);
        Mine.Skills.Add(new Skill(Heard) { ControllerID = 103 });
        // Values below 2 are indexes into ServedMonsters; 999 is sent as a net id itself.
        var owner = monster < 2 ? ServedMonsters[monster].NetId : 999;
        var buff = new Buff(Heard);
        buff.Initialize(Mine, Mine, new() { name = "Any" }, effectorId: 6, 1, 0, 0);
        Mine.BuffDebuffs.Add(buff);
        OnServer(() =>
        {
            if (isForSkill)
                Connection.Send(
                    SkillMessageCode.SkillData,
                    new SkillMessageBase { ownerMonsterControllerNetId = owner, skillControllerId = id }.Serialize);
            else
                Connection.Send(
                    BuffMessageCode.BuffData, new BuffMessageBase { ownerMonsterControllerNetId = owner, buffId = id }.Serialize);
        });
        Assert.Equal(expected, TakeHeard());
    }

    private sealed class Skill(List<string> heard) : SkillControllerBase
    {
        /// <summary>
        /// The head is read again from the reader, so the right id comes out only if the reader is
        /// handed over at the start of the message.
        /// </summary>
        public override void ReceiveMessage(PacketReader message)
        {
            var head = new SkillMessageBase();
            head.Deserialize(message);
            heard.Add($"turbo {head.skillControllerId}");
        }
    }

    private sealed class Buff(List<string> heard) : BuffControllerBase
    {
        public override void ReceiveMessage(PacketReader msg)
        {
            var head = new BuffMessageBase();
            head.Deserialize(msg);
            heard.Add($"glow {head.buffId}");
        }
    }
}
