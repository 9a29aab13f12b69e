using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The records inside the server's calls, each writer beside its reader.</summary>
public partial class MonsterController
{
    private byte[] GetState()
    {
        var writer = new PacketWriter();
        writer.WriteByte(0); // Clients skip it.
        writer.WriteInt(CurrentSkillIndex);
        writer.WriteInt(PlayerNumber);
        writer.WriteInt(TeamNumber);
        DynamicEntity!.ExchangePlace(writer);
        OriginEntity!.ExchangePlace(writer);
        Data.Serialize(writer);
        writer.WriteInt(_dealtSkills.Length);
        foreach (var skill in _dealtSkills)
            skill.Serialize(writer);
        return writer.ToArray();
    }

    private void Initialize(Player? owner, Battle? battle, Vector3 home, PacketReader state)
    {
        OwnerPlayer = owner;
        CurrentBattle = battle;
        state.ReadByte();
        CurrentSkillIndex = state.ReadInt();
        PlayerNumber = state.ReadInt();
        TeamNumber = state.ReadInt();
        var body = new BoxEntity();
        body.ExchangePlace(state);
        var origin = new SphereEntity();
        origin.ExchangePlace(state);
        var place = body.Position;
        DynamicEntity = BattleEntitySystem.FindOrAdd(body);
        OriginEntity = BattleEntitySystem.FindOrAdd(origin);
        DynamicEntity.collideable = this;
        SetMonsterData(MonsterDataInBattle.Deserialize(state));
        var records = Math.Min(state.ReadInt(), Skills.Count);
        for (var i = 0; i < records; i++)
            Skills[i].Deserialize(state);

        InitialPosition = home;
        // New data puts the body home, but it may be on its way.
        DynamicEntity.Position = place with { Y = DynamicEntity.Position.Y };
        PredictedEntityPosition = InterpolatedEntityPosition = DynamicEntity.Position;
        StyleController = StyleFactory.Create(Data.styleID);
        // A player who comes back sees no SPAWN, which would start the style.
        StyleController?.Initialize(this);
        BattleEvents.ClientOnMonsterControllerInit.Raise(this);
    }

    private byte[] GetBuffs()
    {
        var writer = new PacketWriter();
        writer.WriteInt(BuffDebuffs.Count);
        foreach (var buff in BuffDebuffs)
            WriteBuff(writer, buff);
        return writer.ToArray();
    }

    private void ReceiveBuffs(PacketReader reader)
    {
        for (var count = reader.ReadInt(); count > 0; count--)
        {
            if (!ReceiveBuff(reader))
                return;
        }
    }

    private static byte[] GetBuff(BuffControllerBase buff)
    {
        var writer = new PacketWriter();
        WriteBuff(writer, buff);
        return writer.ToArray();
    }

    private static void WriteBuff(PacketWriter writer, BuffControllerBase buff)
    {
        writer.WriteInt(buff.Def.ID);
        writer.WritePacked(buff.OwnerNetId);
        writer.WriteInt(buff.EffectorId);
        writer.WriteInt(buff.CreationParam);
        writer.WriteFloat(buff.LifeTimeRemaining);
        writer.WriteInt(buff.BuffLevel);
        buff.SerializeCustomData(writer);
    }

    // False for a buff that cannot be made. What follows it in the bytes cannot be read either, since records have no length.
    private bool ReceiveBuff(PacketReader reader)
    {
        var id = reader.ReadInt();
        // Who gave it may be gone or not known yet. The bearer stands in then.
        var owner = NetClient.Find(reader.ReadPackedUInt()) as MonsterController ?? this;
        var effector = reader.ReadInt();
        var parameter = reader.ReadInt();
        var lifeTime = reader.ReadFloat();
        var level = reader.ReadInt();
        var def = GameDataManager.Instance.BuffDefs.GetValueOrDefault(id);
        if (def == null || BuffDebuffFactory.Create(def.controllerScript) is not { } buff)
        {
            Log.Error("[MonsterController] buff {0} was dropped: its kind is unknown", id);
            return false;
        }
        buff.Initialize(this, owner, def, effector, lifeTime, level, parameter);
        buff.DeserializeCustomData(reader);
        buff.OnCreate();
        // OnCreate may have set the first level and the full time, as for a new buff.
        if (buff.BuffLevel < level)
            buff.RestoreLevel(level);
        buff.LifeTimeRemaining = lifeTime;
        BuffDebuffs.Add(buff);
        BuffReceivedEvent?.Invoke(buff);
        return true;
    }

    private static void WriteTargets(PacketWriter writer, List<MonsterController> targets)
    {
        writer.WriteInt(targets.Count);
        foreach (var target in targets)
            writer.WritePacked(target.NetId);
    }

    private static List<MonsterController> ReadTargets(PacketReader reader)
    {
        var targets = new List<MonsterController>();
        for (var count = reader.ReadInt(); count > 0; count--)
        {
            if (NetClient.Find(reader.ReadPackedUInt()) is MonsterController target)
                targets.Add(target);
        }
        return targets;
    }
}
