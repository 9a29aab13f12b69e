namespace MonsterFive;

/// <summary>Starts at level 1 and gains a level each time it is given again, up to its row's highest.</summary>
public abstract class StackingBuff : BuffControllerBase
{
    public override void OnCreate() => BuffLevel = 1;

    public override void OnRefresh()
    {
        if (BuffLevel < Def.maxBufflevel)
            BuffLevel++;
    }
}

/// <summary>Counts the charges of <see cref="Lumina"/>.</summary>
public sealed class LuminaBuff : StackingBuff;
