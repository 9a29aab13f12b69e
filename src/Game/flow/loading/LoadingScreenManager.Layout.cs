using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>It shows before the texts are loaded, so its logo is a picture.</summary>
public partial class LoadingScreenManager
{
    private const string GroundAddress = "Art/Backgrounds/chest_summary";
    private const string LogoAddress = "Art/UI/logo";

    /// <summary>Seconds for one wave of hops through the team, and between two neighbours' hops.</summary>
    private const double WaveTime = 1.6;
    private const double HopDelay = 0.16;

    /// <summary>From left to right: race, size, and the position of its feet relative to the middle of the screen's lower edge.</summary>
    private static readonly (int Race, float Size, float X, float Y)[] Team =
        [(10, 300, -700, 246), (7, 330, -376, 224), (2, 420, 0, 204), (11, 330, 390, 224), (4, 300, 716, 246)];

    public static UIObject Build() => new("LoadingScreen", Place.Fill)
    {
        Components =
        [
            new Canvas { Order = CanvasOrder.Loading, HidesWorld = true },
            new CanvasCallbackManager(),
            new HitArea(),
            new LoadingScreenManager { destroyObject = true },
            new ReadyPictures([GroundAddress, LogoAddress, .. Team.Select(monster => GetMonsterAddress(monster.Race))]),
        ],
        Children = [BuildContent()],
    };

    public static UIObject BuildContent() => new("Content", Place.Fill)
    {
        Children =
        [
            // A whole turn of the hue changes nothing, but its shader is compiled here instead of in a fight.
            Widgets.Picture(GroundAddress, Place.Fill).With(new HueEffect { Hue = 1 }),
            Widgets.Shape(Boxes.Dark, Place.Bottom(0, -40, 2040, 360)),
            Widgets.Picture(LogoAddress, Place.Top(0, 150, 1400, 250)),
            .. Enumerable.Range(0, Team.Length).Select(BuildMonster),
            UILoadingBar.Build(Place.Bottom(0, 70, 1000, 60)),
            LongWaitNotice.Build(Place.Bottom(0, 14, 1600, 48)),
        ],
    };

    private static string GetMonsterAddress(int race) => $"FrontSprites/base_{race}";

    private static UIObject BuildMonster(int index)
    {
        var (race, size, x, y) = Team[index];
        var shadow = new UIObject("Shadow", Place.Bottom(0, -32, size * 0.95f, 84))
        {
            Components = [new Image { Sprite = Assets.Get<Sprite>("Art/Effects/shadow"), Color = Theme.NightInk.WithAlpha(0.8f) }],
        };
        var picture = Widgets.Picture(GetMonsterAddress(race), Place.Fill with { Pivot = new(0.5f, 0) });
        picture.Add(new ClipPlayer(Hop(0.1 + index * HopDelay)) { PlaysOnActivation = true });
        return new("Monster", Place.Bottom(x, y, size, size))
        {
            // The drawings face left, so those on the left are mirrored to face the middle.
            LocalScale = new(x < 0 ? -1 : 1, 1, 1),
            Children = [shadow, picture],
        };
    }

    /// <summary>Crouches at the given second, jumps, and lands with a squash.</summary>
    private static Clip Hop(double start) => new("Hop", WaveTime)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new()
            {
                Position = [(start + 0.1, 0, 0), (start + 0.3, 0, 56, Ease.OutQuad), (start + 0.5, 0, 0, Ease.InQuad)],
                Scale =
                [
                    (start, 1, 1), (start + 0.1, 1.08, 0.9, Ease.OutQuad), (start + 0.2, 0.96, 1.05), (start + 0.5, 1, 1),
                    (start + 0.57, 1.07, 0.92, Ease.OutQuad), (start + 0.75, 1, 1, Ease.OutBack),
                ],
            },
        ],
    };
}
