using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A seed that an enemy has planted at the bearer's home, and that bursts when its time is up.</summary>
public sealed class PiroPiroSeedBuff : BuffControllerBase
{
    private Vector3 _plantedPosition;

    public override void ReceiveMessage(PacketReader msg)
    {
        var message = msg.Read<SeedNetMessage>();
        _plantedPosition = message.plantedPosition;
        OnSeedPlanted();
    }

    public void OnSeedPlanted()
    {
        m_fX_CustomData = new() { ApplyCustomPosition = true, CustomPosition = _plantedPosition };
        mMonster.WaitForOneFrame(() => fXController?.Buff_PlayCustomFX(MochiSeedBuff.PlantedFX, EffectorId, FX_CustomData));
    }

    /// <summary>After the buffs of the planter and of the bearer.</summary>
    public int CalculateDamage()
    {
        var damage = Def.GetScaledCustomDataFloat("damage", mOwnerMonster.ModifiableAttributes);
        return CalculateDamageAfterTargetModifiers(mMonster, mOwnerMonster.ModifyInflictedDamage(Def, damage));
    }
}
