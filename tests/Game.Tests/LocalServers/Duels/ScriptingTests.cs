using System.Collections;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>The server's API for behaviours, tested with small ones of its own.</summary>
public sealed class ScriptingTests : DuelTest
{
    private static readonly List<string> Heard = [];

    static ScriptingTests()
    {
        ScriptFactory.Register(typeof(ScriptingTests).Assembly);
        SkillFactory.RegisterEffectType<DerivedCounter>(nameof(DerivedCounter));
        SkillFactory.RegisterEffectType<Disguise>(nameof(Disguise));
        BuffDebuffFactory.RegisterEffectType<Listener>(nameof(Listener));
        BuffDebuffFactory.RegisterEffectType<Orb>(nameof(Orb));
        BuffDebuffFactory.RegisterEffectType<Mirror>(nameof(Mirror));
    }

    public ScriptingTests() => Heard.Clear();

    private static int ShotDamage => GameDataManager.Instance.SkillDefs[CinderSpit].GetScaledCustomDataInt("damage", null);

    [Fact]
    public void ABuffThatOnlyOverridesHooksHearsEverythingAndMayOutlastAChange()
    {
        AddRow(new BuffDef { name = "Ears", controllerScript = nameof(Listener), removableWithChange = false });
        Start(teamSize: 3);
        Own.GiveBuff("Ears", creationParam: 7);
        Assert.Equal(7, Own.Shown.BuffDebuffs[0].CreationParam);
        Perform(Enemy, 2);
        Own.Equip(16);
        Perform(Own, 0);
        Own.GiveBuff("Focus");
        Enemy.Kill();
        Own.Change(1);
        PlayUntilIdle();
        Assert.Equal(
            "hurt received-MindNudge will-use modify-heal healed received-WarmBroth executed-WarmBroth got-Focus died-enemy0 changing"
                + " lost-Focus",
            string.Join(' ', Heard));
        Assert.Equal("Ears", Assert.Single(Own.Shown.BuffDebuffs).Def.name);
    }

    [Fact]
    public void AScriptIsFoundByABaseClassAndReachesClientsByMessageAndRecord()
    {
        var row = AddRow(new SkillDef { controllerScript = nameof(DerivedCounter), castTime = 3 });
        Start();
        Own.Equip(Claws, row);
        Own.Use(1);
        Play(1);
        Own.Use(1);
        Play(0.1f);
        Assert.Equal(StateTags.ATTACK, Own.Shown.CurrentStateTag);
        PlayUntilIdle();
        Assert.Equal(2, ((Counter)Own.Shown.Skills[1]).Taps);

        // A skill that has taken the slot since must not shift the records behind it.
        OnServer(() =>
        {
            var copy = new Counter();
            copy.Initialize(Own.Served, 0, Own.Served.Skills[0].SkillDef, isAux: false);
            Own.Served.SetSkill(0, copy);
        });
        Rejoin();
        Assert.Equal(2, ((Counter)Own.Shown.Skills[1]).Taps);
        AssertNoErrors();
    }

    [Fact]
    public void ASubstituteActsUnderTheIdOfTheTappedSkill()
    {
        var row = AddRow(new SkillDef { controllerScript = nameof(Disguise), castTime = 1 });
        Start();
        Own.Equip(CinderSpit, row);
        Perform(Own, 1);
        Assert.Equal((ShotDamage, row), (Enemy.Shown.maxHP - Enemy.Shown.CurHP, Own.Shown.LastSkillExecuted!.skillID));
    }

    [Fact]
    public void ABuffsShotStopsOthersAndEndsWithIt()
    {
        AddRow(new BuffDef
        {
            name = "Guard",
            controllerScript = nameof(Orb),
            lifeTimeInSecs = 6,
            projectileMovementParams = new() { type = MovementType.Custom, projectileEntityRadius = 1, offsetZ = 3, projectilePower = 5 },
        });
        Start();
        Own.GiveBuff("Guard");
        Assert.Equal(EffectorType.BUFF, Assert.Single(Battle.Projectiles).sourceType);
        Perform(Enemy, 1);
        Assert.Equal(Own.Shown.maxHP, Own.Shown.CurHP);
        PlayUntil(() => Own.Shown.BuffDebuffs.Count == 0);
        Assert.Empty(Battle.Projectiles);
        AssertNoErrors();
    }

    [Fact]
    public void AReflectedShotHitsItsCasterAndClientsHearOfEachContact()
    {
        AddRow(new BuffDef { name = "Glass", controllerScript = nameof(Mirror) });
        Start();
        Enemy.GiveBuff("Glass");
        var contacts = new List<int>();
        BattleEvents.ClientOnProjectileSpawned.Add(shot => shot.Entity!.CollisionEntered += (_, other, _) => contacts.Add(other!.id));
        Perform(Own, 1);
        Assert.Equal([Enemy.Fighter.Body.id, Own.Fighter.Body.id], contacts);
        Assert.Equal((ShotDamage, 0), (Own.Shown.maxHP - Own.Shown.CurHP, Enemy.Shown.maxHP - Enemy.Shown.CurHP));
    }

    [Fact]
    public void ABotKeepsToTheRowsConditionsAndNeverPlansAnAuxiliaryController()
    {
        var row = AddRow(new SkillDef
        {
            controllerScript = nameof(FinishHim),
            castTime = 0.5f,
            ai = Json.Read<SkillDef>("""
                {"ai":{"conditions":[{"type":"Opponent_HPLessThan_Pct","value":0.5},
                {"type":"Caster_HasBuff","value":"Focus","negate":true}]}}
                """)!.ai,
        });
        Start();
        Enemy.Equip(row, -1, -1, -1);
        var bot = new Bot(Enemy.Fighter);
        Assert.False(Casts());
        Own.Hurt(Own.Served.CurHP - 1);
        Assert.True(Casts());
        Enemy.GiveBuff("Focus");
        Assert.False(Casts());

        bool Casts()
        {
            PlayUntilIdle();
            return TryPlayUntil(() =>
            {
                OnServer(bot.Step);
                return !Enemy.IsIdle;
            }, seconds: 3);
        }
    }

    private class Counter : SkillControllerBase
    {
        public int Taps { get; set; }

        public override SkillAvailability CanBeUsed() => CurrentState == States.CASTING ? SkillAvailability.AVAILABLE : base.CanBeUsed();

        public override void CastUse(float param) => ForceImmediateCast = param is > 1.9f and < 2.1f;

        public override void ReceiveMessage(PacketReader message) => Taps++;

        public override void Serialize(PacketWriter writer) => writer.WriteInt(Taps);

        public override void Deserialize(PacketReader reader) => Taps = reader.ReadInt();
    }

    private sealed class DerivedCounter : Counter;

    private sealed class CounterScript : SkillScript<Counter>
    {
        public override IEnumerable Use()
        {
            Count();
            yield return base.Use();
        }

        public override void UseAgain(float castTimer)
        {
            Count();
            base.UseAgain(castTimer);
        }

        private void Count()
        {
            Skill.Taps++;
            Skill.SendToClients(new());
        }
    }

    private sealed class Disguise : SkillControllerBase;

    private sealed class DisguiseScript : SkillScript<Disguise>
    {
        public override SkillControllerBase? Substitute => Monster.GetSkill(0);
    }

    private sealed class Orb : BuffControllerBase;

    private sealed class OrbScript : BuffScript<Orb>
    {
        public override void OnCreate() => Shoot(Fighter.Enemy);
    }

    private sealed class Mirror : BuffControllerBase
    {
        public override bool AcceptsProjectileCollision(Projectile projectile)
        {
            projectile.Direction = -projectile.Direction;
            projectile.TargetMonster = projectile.CasterMonster;
            projectile.Entity!.ignoreCollisionIds.Clear();
            return false;
        }
    }

    private sealed class Listener : BuffControllerBase
    {
        public override bool OnWillUseSkill(int skillIndex, int targetIndex, float param)
        {
            Note("will-use");
            return true;
        }

        public override void OnDamageTaken(MonsterController.DamageEventData data) => Note("hurt");

        public override void ModifyReceivedHeal(IBattleEffector effectorController, ref float damage) => Note("modify-heal");

        public override void OnHealTaken(float healAmount) => Note("healed");

        public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster) =>
            Note("received-" + skillData.name);

        public override void OnSkillExecuted(SkillDef skilldata, bool success, List<MonsterController> targets) =>
            Note("executed-" + skilldata.name);

        public override void OnBuffReceived(BuffDef data) => Note("got-" + data.name);

        public override void OnBuffEnded(BuffDef data) => Note("lost-" + data.name);

        public override void OnMonsterIsChanging() => Note("changing");

        public override void OnMonsterDied(MonsterController monster) => Note("died-" + monster.Data.monsterUID);

        private static void Note(string hook)
        {
            if (NetUtils.IsServer)
                Heard.Add(hook);
        }
    }
}
