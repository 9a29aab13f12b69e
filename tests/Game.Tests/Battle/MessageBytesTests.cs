/*
 * Pins the byte form of the packet records to hand-written hex. MessagesKeepTheirBytes writes each
 * sample, reads the bytes into a fresh object and writes that again, then uses reflection to check
 * that the samples cover the record types. SkillMessages and BuffMessages supply the two families
 * whose messages share a header; they fill in the header fields and prepend its bytes, so their
 * tables list just what each message adds.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterController;

namespace MonsterFive.Game.Tests;

/// <summary>Client and server share these classes, so only a comparison with fixed bytes shows a changed order.</summary>
public sealed class MessageBytesTests : GameTest
{
    /// <summary>
    /// The vector 1, 2, 3 as three little-endian floats. Spaces in the hex are for reading and are
    /// stripped before conversion.
    /// </summary>
    private const string Place = "0000803F 00000040 00004040";
    /// <summary>
    /// Strings carry a two-byte length: 0100 62 is "b". It precedes "7", the reverse of the
    /// constructor's order, and the five indexes follow as one byte each.
    /// </summary>
    private const string SkinBytes = "0100 62 0100 37 01 02 03 04 05";
    private const string StatisticsBytes = "0000803F 02000000 03000000 00008040 05000000 06000000 01 00";

    /// <summary>
    /// The five indexes differ from each other, so two of them swapped in the exchange would change
    /// the bytes.
    /// </summary>
    private static readonly MonsterSkinData Skin = new("7", "b")
    {
        chromaIndex = 1, color1Index = 2, color2Index = 3, color3Index = 4, color4Index = 5,
    };

    /// <summary>
    /// Distinct numbers here too: 1 and 4 are floats, 0000803F and 00008040, while 2, 3, 5 and 6
    /// are four-byte integers. The closing 00 belongs to nothing set here.
    /// </summary>
    private static readonly MonsterStatistics Statistics = new()
    {
        totalTimeInBattle = 1, totalDamageReceived = 2, totalDamageDone = 3,
        timeInCurrentBattle = 4, damageReceivedInCurrentBattle = 5, damageDoneInCurrentBattle = 6, turboUsed = true,
    };

    /// <summary>
    /// Some integers are packed: up to 240 they take one byte, so 90 is 5A, while 300 is F1 3C,
    /// where F1 opens the two-byte form and 3C adds 60 to 240. FBFFFFFFFF and the string 7B7D,
    /// "{}", come from fields the samples leave unset, so changing such a default breaks this test
    /// as well.
    /// </summary>
    [Fact]
    public void MessagesKeepTheirBytes()
    {
        (IPacketRecord Record, string Hex)[] cases =
        [
            (new JoinMessage { numberOfPlayers = 2, matchmakingTicket = "t", lobbyId = "l", forceBots = true }, "0200 0100 74 0100 6C 01"),
            (new RoomDisconnectMessage { reason = RoomDisconnectMessage.Reason.NOT_ALL_JOINED }, "0200"),
            (new CollisionMessage { entity1 = 5, entity2 = -1, position = new(1, 2, 3) }, "05000000 FFFFFFFF" + Place),
            (new Battle.BattleRewardData
            {
                gold = 300, chestType = "c", chestId = 2, famePoints = 3, koCount = 4,
            }, "F13C 0100 63 02 03 04"),
            (new DamageEventData
            {
                damageFlags = DamageEventData.DamageFlags.Positioned, amount = 300, skillOrBuffId = 2, casterMonsterUID = 4,
                customPosition = new(1, 2, 3),
            }, "00010000 F13C 02 FBFFFFFFFF 04" + Place),
            (Skin, SkinBytes),
            (Statistics, StatisticsBytes),
            (new MonsterMovementParams
            {
                curveName = "c", stepTime = 1, waitBetweenSteps = 2, heightOffset = 3,
                stepHeight = 4, stepLength = 5, lastStepMultiplier = 6,
            }, "0100 63" + Place + "00008040 0000A040 0000C040"),
            (new MonsterDataInBattle
            {
                nickname = "n", monsterRaceID = "7", monsterUID = "u", level = 3,
                curHP = 90, curMP = 2, maxHP = 300, maxMP = 10, energyRecover = 0.5f,
                skillID1 = 11, skillID2 = 12, skillID3 = 13, styleID = 15, MonsterSkinDataActive = Skin, statistics = Statistics,
            }, "0100 6E 0100 37 0100 75 5A 00000040 F13C 0A 0000003F 03 0B 0C 0D FBFFFFFFFF 0F 0200 7B7D" + SkinBytes + StatisticsBytes),
            (new SkillRecord
            {
                monsterUID = -1, skillID = 2, skillIndex = 3, mpCost = 4, castTime = 0.5f,
            }, "FFFFFFFF 02000000 03000000 04000000 0000003F"),
            .. SkillMessages(),
            .. BuffMessages(),
        ];
        foreach (var (record, hex) in cases)
        {
            var bytes = Convert.FromHexString(hex.Replace(" ", ""));
            Assert.Equal(bytes, Write(record.ExchangeFields));
            // Reading needs an empty object, so each record type must have a public parameterless
            // constructor, even where the sample was built with arguments.
            var copy = (IPacketRecord)Activator.CreateInstance(record.GetType())!;
            copy.ExchangeFields(new PacketReader(bytes));
            // Writing the copy again stands in for comparing fields: a value read in the wrong
            // place or not at all gives other bytes, provided the sample differs from the default
            // and from its neighbours.
            Assert.Equal(bytes, Write(copy.ExchangeFields));
        }

        // Searches the assemblies of IPacketRecord and JoinMessage. Base messages that are not
        // abstract count too, which is why they have samples of their own.
        var all = typeof(IPacketRecord).Assembly.GetTypes().Concat(typeof(JoinMessage).Assembly.GetTypes())
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IPacketRecord)));
        // Both lists are sorted by simple name and keep duplicates, so a record without a sample
        // fails, and so does a second sample of the same type.
        Assert.Equal(all.Select(type => type.Name).Order(), cases.Select(known => known.Record.GetType().Name).Order());
    }

    private static IEnumerable<(IPacketRecord, string)> SkillMessages()
    {
        (SkillMessageBase Message, string Hex)[] cases =
        [
            (new SkillMessageBase(), ""),
            (new StampedeSkillMessage(), ""),
            (new ScareNetMessage { action = (ScareNetMessage.Action)1 }, "01000000"),
            (new TackleSkill.TackleSkillNetMessage { customTargetEntityId = 9 }, "09000000"),
            (new AcrobaticKick.AcrobaticKickNetMessage { customTargetEntityId = 9 }, "09000000"),
            (new DoubleTapCast.DoubleTapMessage { clientCastTimer = 0.5f }, "0000003F"),
            (new SkillBorrow.BorrowSkillMessage
            {
                borrowedSkillId = 9, ownerMonsterRaceId = "7", ownerMonsterSkinData = Skin,
            }, "09000000 0100 37" + SkinBytes),
        ];
        foreach (var (message, hex) in cases)
        {
            // The header holds 300 in packed form, F13C, and then 103 as a fixed four-byte
            // integer, 67000000.
            message.ownerMonsterControllerNetId = 300;
            message.skillControllerId = 103;
            yield return (message, "F13C 67000000" + hex);
        }
    }

    /// <summary>
    /// The orb messages begin with their message type as four bytes, so PlayImpactMessage has the
    /// same bytes as its base built with PLAY_IMPACT. The event name "é" has length 2 because bytes
    /// are counted: UTF-8 writes it as C3A9.
    /// </summary>
    private static IEnumerable<(IPacketRecord, string)> BuffMessages()
    {
        (BuffMessageBase Message, string Hex)[] cases =
        [
            (new BuffMessageBase(), ""),
            (new BaseOrbBuffMessage(BaseOrbBuff.MessageType.PLAY_IMPACT), "01000000"),
            (new PlayImpactMessage(), "01000000"),
            (new OrbCreationMessage { entityId = 9, currentAngle = 0.5f }, "00000000 09000000 0000003F"),
            (new PlayCustomEventMessage { eventName = "é" }, "02000000 0200 C3A9"),
            (new BounceMessage { clockwise = -1, angle = 0.5f, bouncePosition = new(1, 2, 3) }, "03000000 FFFFFFFF 0000003F" + Place),
            (new SeedNetMessage { plantedPosition = new(1, 2, 3) }, Place),
            (new VortexBuff.VortexBuffNetMessage { damageAbsorbed = 0.5f }, "0000003F"),
            (new FlameOcean.FlameOceanNetMessage { radius = 0.5f }, "0000003F"),
        ];
        foreach (var (message, hex) in cases)
        {
            message.ownerMonsterControllerNetId = 300;
            // A negative id shows that this field is a plain four-byte integer, FEFFFFFF, and not
            // packed like the 300 before it.
            message.buffId = -2;
            yield return (message, "F13C FEFFFFFF" + hex);
        }
    }
}
