using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player's team, standing in its arena: the first monster in the middle, the others to both sides of it.</summary>
public sealed class HomeTeam : UIComponent
{
    /// <summary>By the position in the team.</summary>
    private static readonly Place[] Places =
    [
        Place.At(772, 398, 392, 392),
        Place.At(462, 480, 296, 296),
        Place.At(1180, 480, 296, 296),
        Place.At(196, 480, 254, 254),
        Place.At(1490, 480, 254, 254),
    ];

    private readonly StandingMonster[] _monsters = new StandingMonster[Places.Length];

    public static UIObject Build(out HomeTeam team)
    {
        var monsters = (team = new HomeTeam())._monsters;
        var farToNear = Places.Select((place, i) => StandingMonster.Build(place, out monsters[i])).Reverse();
        return new("Team", Place.Fill) { Components = [team], Children = [.. farToNear] };
    }

    /// <summary>Ends once the monsters are there.</summary>
    public Task Show(UserData user)
    {
        var entries = user.Teams.ElementAtOrDefault(user.SelectedTeamIndex)?.monsterEntries ?? [];
        return Task.WhenAll(_monsters.Select((monster, i) => monster.Show(GetSkin(user, entries.ElementAtOrDefault(i)))));
    }

    /// <summary>The pool's monsters wear their race's own look until the menu has loaded, and then the selected team's.</summary>
    private static MonsterSkinData? GetSkin(UserData user, MonsterTeamEntry? entry) =>
        entry == null ? null : user.GetCorrespondingPoolEntry(entry)?.SelectedSkinData;
}
