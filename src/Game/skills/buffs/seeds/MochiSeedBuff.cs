/*
 * Stores the place from the server's message as the buff's effect data, then plays the planting
 * effect there.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Something planted at a place that the server chooses.</summary>
public sealed class MochiSeedBuff : BuffControllerBase
{
    public const string PlantedFX = "OnSeedPlanted";

    public override void ReceiveMessage(PacketReader msg)
    {
        var message = msg.Read<SeedNetMessage>();
        var placement = new FX_CustomData { ApplyCustomPosition = true, CustomPosition = message.plantedPosition };
        m_fX_CustomData = placement;
        // Passes the local placement, so replacing the field meanwhile does not move this effect.
        mMonster.WaitForOneFrame(() => fXController?.Buff_PlayCustomFX(PlantedFX, EffectorId, placement));
    }
}
