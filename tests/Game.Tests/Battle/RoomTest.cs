/*
 * Builds the served side of a battle for the tests that derive from it: content tables, two
 * players and a monster for each. The constructor creates the tables first, then links each player
 * with its monster, and adds the team and the battle's lists last. Tests reach the result through
 * the Served properties and may add buffs with Give or further monsters with CreateMonster.
 */
using System.Numerics;

namespace MonsterFive.Game.Tests;

/// <summary>
/// A battle with two monsters as a server holds it, without scene or connection.
/// Both monsters have "Claws" (3 energy, 2 s, enemy), an empty slot, "Balm" (1 energy, 0.5 s, unclamped, self) and a turbo.
/// </summary>
public abstract class RoomTest : GameTest
{
    protected const int Claws = 1;
    protected const int Balm = 3;
    protected const int Turbo = 9;

    protected RoomTest()
    {
        CreateContent();
        for (var team = 0; team < 2; team++)
        {
            ServedPlayers[team].TeamNumber = ServedPlayers[team].m_PlayerNumber.Value = team;
            PrepareMonster(team);
        }
        Served.Players = [.. ServedPlayers];
        // OwnerPlayer is set by PrepareMonster, so this has to follow the loop. The second player
        // gets no team.
        ServedMonsters[0].OwnerPlayer!.MonsterTeam = CreateTeam();
        Served.Monsters.AddRange(ServedMonsters);
    }

    protected Battle Served { get; } = new();

    protected Player[] ServedPlayers { get; } = [new(), new()];

    protected MonsterController[] ServedMonsters { get; } = [new(), new()];

    protected MonsterController ServedMine => ServedMonsters[0];

    protected MonsterController ServedTheirs => ServedMonsters[1];

    /// <summary>
    /// The health given here sets curHP alone, so a monster created with 0 is dead but keeps its
    /// maximum of 100. skillID2 is left unset, which makes the empty slot.
    /// </summary>
    protected static MonsterDataInBattle CreateMonster(string id, int health = 100) => new()
    {
        monsterRaceID = "1",
        monsterUID = id,
        nickname = id,
        level = 3,
        maxHP = 100,
        maxMP = 10,
        curHP = health,
        curMP = 5,
        energyRecover = 0.5f,
        skillID1 = Claws,
        skillID3 = Balm,
        skillID4 = Turbo,
        attributeLevels = new() { [MonsterDef.Attribute.Fire] = new(3) },
        MonsterSkinDataActive = new("1", "base"),
    };

    /// <summary>Puts a buff on a monster as a server does.</summary>
    protected static BuffControllerBase Give(MonsterController bearer, BuffDef def, MonsterController? giver = null)
    {
        var buff = BuffDebuffFactory.Create(def.controllerScript)!;
        buff.Initialize(bearer, giver ?? bearer, def, 0);
        // OnCreate runs before the buff is in the bearer's list, so at that moment a search of
        // BuffDebuffs does not find it.
        buff.OnCreate();
        bearer.BuffDebuffs.Add(buff);
        return buff;
    }

    private static void CreateContent()
    {
        var data = SmallWorld.Create();
        data.SkillDefs = new SkillDef[]
        {
            new()
            {
                id = Claws,
                mpCost = 3,
                castTime = 2,
                clampCastTime = true,
                movementType = MovementType.Melee,
                targetType = SkillDef.TargetType.EnemySingle,
            },
            new() { id = Balm, mpCost = 1, castTime = 0.5f, targetType = SkillDef.TargetType.Self },
            new() { id = Turbo, isTurbo = true },
        }.ToDictionary(skill => skill.id);
        // The keys come from the ID of each definition, and two equal ones would make ToDictionary
        // throw.
        data.BuffDefs = new BuffDef[]
        {
            new() { name = "Glow", lifeTimeInSecs = 4 },
            new() { name = "Odd", controllerScript = "NoSuchBuff" },
        }
            .ToDictionary(buff => buff.ID);
        data.BattleStyleDefs = [];
        data.MonsterSkinDefs = [new() { Id = "base", IsBaseSkin = true, SkinDefs = { ["1"] = new() { hitBoxSize = new(2, 3, 1) } } }];
    }

    private static MonsterTeamInBattle CreateTeam()
    {
        var team = new MonsterTeamInBattle { name = "Mine" };
        // C, in slot 2, is the one dead member, which tests use for refused swaps and changes.
        foreach (var (slot, id) in "ABCDE".Index())
            team.SetMonster(slot, CreateMonster(id.ToString(), health: id == 'C' ? 0 : 100));
        return team;
    }

    private void PrepareMonster(int team)
    {
        var monster = ServedMonsters[team];
        // The monsters face each other 14 apart along z. A height of 1.5 is half of the hit box's
        // 3, so the body reaches down to y = 0.
        var home = new Vector3(0, 1.5f, team == 0 ? -7 : 7);
        monster.PlayerNumber = team;
        monster.TeamNumber = team;
        monster.OwnerPlayer = ServedPlayers[team];
        monster.CurrentBattle = Served;
        monster.InitialPosition = home;
        monster.DynamicEntity = new BoxEntity { id = 10 + team, Position = home };
        monster.OriginEntity = new SphereEntity { id = 20 + team, Position = home, Radius = 1 };
        // This "A" is a different object from the "A" that CreateTeam puts in slot 0.
        monster.SetMonsterData(CreateMonster(team == 0 ? "A" : "Z"));
        ServedPlayers[team].Monster = monster;
    }
}
