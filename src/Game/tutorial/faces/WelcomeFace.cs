using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The schoolyard in which a new player is welcomed, with the starters or the chosen one.</summary>
public sealed class WelcomeFace : UIComponent
{
    /// <summary>The third is hiding, as the narrator says.</summary>
    private static readonly Place[] StarterPlaces = [Place.At(300, 520, 400, 400), Place.At(780, 520, 400, 400)];

    private readonly StandingMonster[] _starters = new StandingMonster[StarterPlaces.Length];

    private StandingMonster _chosen;
    private Image _arena;
    private UIObject _spinner;

    /// <summary>The back end is being asked.</summary>
    public bool IsBusy { set => _spinner.Active = value; }

    public static UIObject Build(out WelcomeFace face)
    {
        var starters = (face = new WelcomeFace())._starters;
        return new("Welcome", Place.Fill)
        {
            Components = [new HitArea(), face],
            Children =
            [
                Widgets.Picture(Place.Fill, out face._arena),
                .. StarterPlaces.Select((place, i) => StandingMonster.Build(place, out starters[i])),
                StandingMonster.Build(Place.At(300, 420, 520, 520), out face._chosen),
                face._spinner = Widgets.Spinner(Place.At(1040, 640, 120, 120)).Inactive(),
            ],
        };
    }

    /// <param name="chosen">Stands alone; with none, the starters wait side by side.</param>
    public void Show(StarterInfo? chosen)
    {
        Object.Active = true;
        _arena.Sprite = MainMenuManager.Instance.BackgroundImage ?? Widgets.Nothing;
        // The one that was chosen and refused before must not be seen again.
        _chosen.Show(null).Forget();
        _chosen.Show(chosen?.GetSkin()).Forget();
        foreach (var (monster, starter) in _starters.Zip(StarterInfo.GetAll()))
            monster.Show(chosen == null ? starter.GetSkin() : null).Forget();
    }
}
