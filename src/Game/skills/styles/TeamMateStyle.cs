namespace MonsterFive;

/// <summary>Ready for a monster that comes onto the field when more than two of its team have fallen.</summary>
public sealed class TeamMateStyle : StyleController
{
    protected override void OnInit()
    {
        if (Statistics is { turboUsed: false } && Monster?.OwnerPlayer?.MonsterTeam is { } team && team.NumMonsters - team.NumMonstersAlive > 2)
            ActivateStyle();
    }
}
