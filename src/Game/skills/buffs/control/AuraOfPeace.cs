namespace MonsterFive;

/// <summary>Lasts until its monster begins a cast.</summary>
public sealed class AuraOfPeace : BuffControllerBase
{
    public override void OnMonsterStateChange(StateTags newState)
    {
        if (newState == StateTags.CAST)
            Stop();
    }
}
