namespace MonsterFive;

/// <summary>Ready for a monster that comes onto the field when more than two of its team have fallen.</summary>
public sealed class TeamMateStyle : StyleController
{
    protected override void OnInit()
    {
        var fallen = Monster?.OwnerPlayer?.MonsterTeam is { } team ? team.NumMonsters - team.NumMonstersAlive : 0;
        if (Statistics is { turboUsed: false } && fallen > 2)
            ActivateStyle();
    }
}
