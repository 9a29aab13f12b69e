namespace MonsterFive.LocalServers;

/// <summary>Knows what a <see cref="SelfDestruct"/> in this colour gives.</summary>
internal sealed class ColorChangeScript : BuffScript<ColorChange>
{
    public BuffDef? Explosion { get; private set; }

    public override void OnCreate() => Explosion = BuffControllerBase.FindDef(Buff.Def.GetCustomDataString("explosionBuff"));
}
