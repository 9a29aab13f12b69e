namespace MonsterFive;

/// <summary>One of a family that a monster bears singly: another of the family ends it, and so does being given again.</summary>
/// <param name="family">The tag of its rows.</param>
public abstract class ToggleBuff(string family) : BuffControllerBase
{
    public override void OnRefresh() => Stop();

    public override void OnBuffReceived(BuffDef data)
    {
        if (data.tag == family && data.ID != Def.ID)
            Stop();
    }
}
