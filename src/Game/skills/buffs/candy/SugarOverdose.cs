namespace MonsterFive;

/// <summary>Gains a level, without end, each time it is given again. The server deals damage by it.</summary>
public sealed class SugarOverdose : BuffControllerBase
{
    public override void OnCreate() => BuffLevel = 1;

    public override void OnRefresh() => BuffLevel++;
}
