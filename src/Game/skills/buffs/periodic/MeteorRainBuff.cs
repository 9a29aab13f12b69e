namespace MonsterFive;

/// <summary>Its creation parameter counts the meteors still to fall; the server restarts it after each.</summary>
public sealed class MeteorRainBuff : BuffControllerBase
{
    public override void OnRefresh() => CreationParam--;
}
