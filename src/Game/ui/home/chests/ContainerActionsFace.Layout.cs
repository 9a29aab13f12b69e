/*
 * Lays out the action strip at the bottom of a container popup, and the framed picture above it.
 * Build creates one child view for each value of the View enum, all inactive, and puts the face on
 * their parent. The caller supplies the captions and click handlers, then picks a view through
 * Show. The showcase is separate and only hands back its image for the caller to fill.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ContainerActionsFace
{
    /// <summary>
    /// The places below are fitted to this paper: the strip runs from x 44 to 984 and from y 530 to
    /// 650, inside 1040 by 700.
    /// </summary>
    public const float PopupWidth = 1040;
    public const float PopupHeight = 700;

    /// <summary>
    /// Relative to the strip, which is 940 wide. The timer ends at 352, and the button starts at
    /// 412 and ends at 940, flush with the strip's right edge.
    /// </summary>
    private static readonly Place TimePlace = Place.At(28, 24, 324, 72);
    private static readonly Place ButtonPlace = Place.At(412, 0, 528, 120);

    /// <summary>For a single button on the popup's paper.</summary>
    public static readonly Place LoneButtonPlace = Place.Top(0, 530, 528, 120);

    /// <param name="start">The unlock button's caption.</param>
    /// <param name="cantUnlockYet">The text while another one is being unlocked.</param>
    public static UIObject Build(
        out ContainerActionsFace face, Caption start, Caption cantUnlockYet, Action unlock, Action accelerate, Action open)
    {
        face = new();
        // The heading leaves 170 free on the right for the price pill, which is 160 wide. This
        // also fills the price text, which the Price label and CanAccelerate need later.
        var accelerateContent = new UIObject("Content", Place.Inset(24, 0, 24, ButtonFace.Lip))
        {
            Children =
            [
                Widgets.Heading("ContainerActions_openNow", Place.Inset(0, 0, 170, 0), 46, Color.White, Alignment.Middle, outlined: true),
                Widgets.Shape(Boxes.Pill, Place.TopRight(0, 18, 160, 64),
                    Widgets.Heading(Caption.None, Place.At(8, 0, 86, 64), out face._price, 42, Color.White, Alignment.Middle),
                    Widgets.Icon("gems", Place.At(96, 7, 50, 50))),
            ],
        };
        // The order must match the View enum, because Show compares each index with the enum
        // value. The object names differ from it: "Locked" is index 0, View.Unlock, and "Unlocked"
        // is index 2, View.OpenNow.
        face._views =
        [
            BuildView("Locked",
                Widgets.Timer(TimePlace, out var totalTime, 44),
                Widgets.Button(start, ButtonPlace, out face._unlockButton, size: 46, click: unlock).Named("Unlock")),
            BuildView("Unlocking",
                Widgets.Timer(TimePlace, out var timeLeft, 44),
                Widgets.Button(accelerateContent, ButtonPlace, out face._accelerateButton, ButtonStyle.Yes, accelerate)
                    .Named("Accelerate")),
            BuildView("Unlocked",
                Widgets.Button("UIChestSlot_open", Place.Centre(528, 120), open, size: 46).Named("Open")),
            BuildView("CantUnlockYet",
                Widgets.Shape(Boxes.Well, Place.Fill,
                    Widgets.Icon("lock", Place.At(32, 20, 72, 72)),
                    Widgets.Text(cantUnlockYet, Place.Inset(128, 4, 24, 4), 34, wraps: true))),
        ];
        face._accelerateButton.Pays = true;
        // CanAccelerate makes this button non-interactable when the gems do not suffice; a refused
        // click then leads to an explanation.
        face._accelerateButton.ClickRefused.Add(Refusals.ExplainGems);
        face.TotalTime = new(totalTime);
        face.TimeLeft = new(timeLeft);
        return new("Actions", Place.At(44, 530, 940, 120)) { Components = [face], Children = face._views };
    }

    /// <summary>The chest or the egg itself, in its light, on the popup's left.</summary>
    public static UIObject BuildShowcase(out Image picture) => Widgets.Shape(Boxes.Frame, Place.At(44, 116, 380, 380),
        Sunburst.Build(reach: 420),
        Widgets.Picture(Place.Centre(0, 10, 320, 320), out picture)).With(new Mask()).Named("Showcase");

    /// <summary>
    /// Built inactive, so no action is visible until Show selects a view.
    /// </summary>
    private static UIObject BuildView(string name, params SceneObject[] children) =>
        new UIObject(name, Place.Fill) { Children = children }.Inactive();
}
