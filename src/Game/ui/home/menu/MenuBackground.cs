using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What lies behind the menu's pages: the player's arena at home, the plain ground elsewhere.</summary>
public sealed class MenuBackground : UIComponent
{
    private const float FadeTime = 0.2f;

    private Image _arena;
    private UIObject _ground;

    public Sprite? Arena { set => _arena.Sprite = value; }

    public static UIObject Build(out MenuBackground background)
    {
        background = new MenuBackground();
        return new("Background", Place.Fill)
        {
            Components = [new HitArea(), background],
            Children =
            [
                Widgets.Picture(Place.Fill, out background._arena).Named("Arena"),
                background._ground = Widgets.Ground().With(new GroupFader { Alpha = 0 }),
            ],
        };
    }

    public void ShowArena(bool isShown)
    {
        var fader = _ground.Get<GroupFader>()!;
        var from = isShown ? fader.Alpha : Math.Max(fader.Alpha, Motions.PageStart);
        Object.Tween(FadeTime, Fade, Ease.OutCubic, "fade");

        void Fade(float share)
        {
            fader.Alpha = float.Lerp(from, isShown ? 0 : 1, share);
            // Saves drawing a picture of the screen's size that is fully covered.
            _arena.Enabled = fader.Alpha < 1;
        }
    }
}
