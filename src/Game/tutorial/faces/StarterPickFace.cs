/*
 * Builds the screen for choosing a starter and ties a 3D preview to its lifetime. Build creates
 * the tree and hands out the component with its buttons, texts and image filled in, but attaches
 * no click handlers to them. OnWake then makes the preview controller and puts its texture on the
 * image, OnDisable hides the preview and OnDestroy removes it. The controller field is empty until
 * OnWake has run.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Presents one starter at a time, between two arrows.</summary>
public sealed class StarterPickFace : UIComponent
{
    /// <summary>
    /// Larger than the 480 by 480 place that shows the preview, by a factor of 1.6.
    /// </summary>
    private const int PreviewSize = 768;

    public Button previousStarterButton;
    public Button nextStarterButton;
    public Button startButton;
    public UIObject startButtonLoadingEffect;
    public RawImage starterRawImage;
    public RichText starterNameText;
    public RichText starterDescriptionText;

    /// <summary>For whoever has an account already: the settings lead to the login.</summary>
    public Button settingsButton;

    /// <summary>Made when the screen first shows.</summary>
    public MonsterViewRenderController monsterViewRenderController;

    public static UIObject Build(out StarterPickFace face)
    {
        face = new StarterPickFace();
        // The holder has no size of its own; the rays spread from its centre by their reach. As
        // the first child it lies behind the monster.
        var light = new UIObject("Light", Place.Centre(0, 60, 0, 0)) { Children = [Sunburst.Build(reach: 900)] };
        // No texture exists yet, so the preview starts as null and OnWake supplies it.
        var monster = StandingMonsterFace.BuildPreview(Place.Top(0, 180, 480, 480), preview: null);
        face.starterRawImage = monster.GetInChildren<RawImage>(includeInactive: true)!;
        return new("StarterPick", Place.Fill)
        {
            Components = [new HitArea(), face],
            Children =
            [
                light,
                Widgets.Heading("TutorialPick_title", Place.Top(0, 36, 1500, 110), 80, Color.White, Alignment.Middle, outlined: true),
                monster,
                Widgets.PreviousButton(Place.Top(-480, 380, 140, 136), out face.previousStarterButton, size: 64),
                Widgets.IconButton("forward", Place.Top(480, 380, 140, 136), out face.nextStarterButton, size: 64).Named("Next"),
                Widgets.Panel(Place.Top(0, 700, 1100, 200),
                    Widgets.Heading(Caption.None, Place.Top(0, 14, 900, 70), out face.starterNameText, 60, align: Alignment.Middle)
                        .Named("Name"),
                    Widgets.Text(
                        Caption.None,
                        Place.Top(0, 86, 1000, 84),
                        out face.starterDescriptionText,
                        34,
                        Theme.Dim,
                        Alignment.Middle,
                        wraps: true)),
                Widgets.Button("TutorialPick_choose", Place.Top(0, 926, 480, 130), out face.startButton, ButtonStyle.Big, size: 60)
                    .Named("Choose"),
                Widgets.IconButton("settings", Place.At(1804, 16, 92, 88), out face.settingsButton).Named("Settings"),
                face.startButtonLoadingEffect = Widgets.Spinner(Place.Top(320, 946, 90, 90)).Inactive(),
            ],
        };
    }

    /// <summary>
    /// The clip ends at scale 1, so stopping there leaves the image at its normal size.
    /// </summary>
    public void PopUpMonster() => starterRawImage.Object.CustomPlayAnimation(TutorialMotions.PopIn, ClipEnd.Stop);

    // The preview is an object of the 3D world, so it cannot stand below a canvas.
    protected override void OnWake()
    {
        // Fills the controller field, which the next line and the later callbacks depend on.
        Scenes.Add(MonsterViewRenderController.Build(out monsterViewRenderController, PreviewSize));
        starterRawImage.Texture = monsterViewRenderController.Texture;
    }

    /// <summary>
    /// Only hides the preview; the controller is kept for the next time the screen shows.
    /// </summary>
    protected override void OnDisable() => monsterViewRenderController.Hide();

    /// <summary>
    /// The preview is not a child of this screen, so it has to be destroyed separately.
    /// </summary>
    protected override void OnDestroy() => monsterViewRenderController.Object.Destroy();
}
