/*
 * Shows the 3D trainers on cards, in rows of four or alone in a dressing room with buttons.
 * BuildTrainer makes a world that renders a trainer into a texture, and BuildCard shows this
 * texture on a page, so each trainer needs both parts, which BuildPage joins into one scene.
 * Dressing goes on after BuildTrainer has returned, so poses are put off until something is worn.
 * Baking needs a further wait, until the face paint can be seen.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The 3D trainer, which no screen of the game shows.</summary>
internal static class TrainerPages
{
    /// <summary>
    /// Used both for the rendered texture and for the card, so the picture is not stretched.
    /// </summary>
    private const int CardWidth = 440;
    private const int CardHeight = 680;

    /// <summary>Degrees by which the painter turns to show the cheek with her face paint.</summary>
    private const float OtherCheek = 26;

    /// <summary>
    /// Indexed by the trainer's number, so it needs a colour for each trainer that gets a card.
    /// </summary>
    private static readonly string[] Grounds = ["#70C6AE", "#FBBF64", "#7B66CC", "#80C8F4"];

    [Entry("Trainer", "Four trainers")]
    public static SceneObject FourTrainers() => BuildRow(
        new(0, "Painter", Wave),
        new(1, "Miller"),
        new(2, "Stargazer", Wave),
        new(3, "Sailor"));

    [Entry("Trainer", "All round")]
    public static SceneObject AllRound() => BuildRow(
        new(0, "Side") { Turn = -72 },
        new(1, "Back") { Turn = 180 },
        new(2, "Back") { Turn = 180 },
        new(3, "Side") { Turn = 108 });

    [Entry("Trainer", "Faces and ages")]
    public static SceneObject FacesAndAges() => BuildRow(
        new(0, "Happy", view => view.FaceAnimator.Play("Happy")),
        new(1, "Worried", view => view.FaceAnimator.Play("Worried")),
        new(2, "Kid", view => view.AdultKidBlendFactor = 1),
        new(3, "Mouth2", view => view.EquipVisual("Mouth2").Forget()));

    /// <summary>
    /// Each trainer appears twice, painted only and painted then baked, at the same angle, so that
    /// any difference comes from the bake.
    /// </summary>
    [Entry("Trainer", "Baked")]
    public static SceneObject Baked() => BuildRow(
        new(0, "Face paint", ToggleFacePaint) { Turn = OtherCheek },
        new(0, "The same, baked", view => PaintAndBake(view).Forget()) { Turn = OtherCheek },
        new(1, "Face paint", ToggleFacePaint),
        new(1, "The same, baked", view => PaintAndBake(view).Forget()));

    [Entry("Trainer", "Dressing room")]
    public static SceneObject DressingRoom()
    {
        var world = BuildTrainer(out var preview, 0, 680, 960);
        var view = preview.TrainerView!;
        world.Add(new WardrobeKeys(preview));
        // The wardrobe's trainers come first, then six fixed actions. Each becomes a button 96
        // below the one before: with four trainers there are ten, the last at 46 + 9 * 96 = 910.
        List<(string Label, Action Click)> actions =
        [
            .. TrainerAssets.Wardrobe.trainers.Select((trainer, i) =>
                ($"Trainer {i + 1}", (Action)(() => preview.SetTrainer(trainer.look, trainer.outfit).Forget()))),
            ("Idle or wave", () => view.animator.Play(view.animator.GetState().Name == "Wave" ? "Idle" : "Wave")),
            ("Calm", () => view.FaceAnimator.Play("Calm")),
            ("Turn", () => Turn(view, 45)),
            ("Face paint", () => ToggleFacePaint(view)),
            ("Bake", view.Optimize),
            ("Undo the bake", view.UndoOptimize),
        ];
        // The card always has the ground of trainer 0, also after another trainer has been chosen.
        return BuildPage([world],
        [
            .. actions.Select((action, i) => Widgets
                .Button(Caption.Plain(action.Label), Place.At(80, 46 + i * 96, 340, 76), action.Click, size: 30)
                .Named(action.Label)),
            BuildCard(preview, 0, Place.At(480, 36, 680, 960)),
            Widgets.Text(Caption.Plain("Keys: B body, H head and hair, F eyes"), Place.At(480, 1004, 680, 56),
                color: Theme.Soft, align: Alignment.Middle),
            TrainerDebugPanel.Build(view, Place.At(1220, 94, TrainerDebugPanel.Width, TrainerDebugPanel.Height)),
        ]);
    }

    /// <summary>A preview that is shown, with one of the trainers of the portraits.</summary>
    public static SceneObject BuildTrainer(out TrainerViewRenderController preview, int number, int width, int height)
    {
        var world = TrainerViewRenderController.Build(out preview, Assets.Get<Template>(TrainerAssets.Avatar)!, width, height);
        var trainer = TrainerAssets.Wardrobe.trainers[number];
        preview.Show();
        // Not awaited, so the caller gets a trainer that may not be dressed yet. Whatever depends
        // on the clothes has to wait, as PoseWhenDressed does.
        preview.SetTrainer(trainer.look, trainer.outfit).Forget();
        return world;
    }

    private static void Wave(TrainerView3D view) => view.animator.Play("Wave");

    /// <summary>
    /// Multiplies onto the present rotation, so turns add up: eight clicks of 45 degrees lead back
    /// to the start.
    /// </summary>
    private static void Turn(TrainerView3D view, float degrees) => view.Object.LocalRotation *= MathX.AngleAxis(degrees, Vector3.UnitY);

    /// <summary>Toggles the face overlays that belong to what is worn.</summary>
    private static void ToggleFacePaint(TrainerView3D view)
    {
        // Does nothing when there is no skin that takes overlays, for instance before the trainer
        // is dressed.
        if (view.Object.GetInChildren<ReceiveOverlayTextures>() is not { } skin)
            return;
        // The bake is undone before the overlays change, so that the change is made to the unbaked
        // trainer.
        view.UndoOptimize();
        // Any overlay present means that all are removed; otherwise those of each worn part are
        // added. ToList makes a copy, because removing from a list while going through it would
        // throw.
        if (skin.Textures.Count > 0)
            skin.Textures.ToList().ForEach(skin.RemoveOverlayTexture);
        else
            view.Object.GetAllInChildren<TrainerVisual>().ForEach(visual => visual.overlayTextures.ForEach(skin.AddOverlayTexture));
    }

    /// <summary>
    /// Expects a dressed trainer without paint, as the toggle would otherwise take the paint off.
    /// BuildRow ensures this by running it through PoseWhenDressed.
    /// </summary>
    private static async Task PaintAndBake(TrainerView3D view)
    {
        ToggleFacePaint(view);
        var material = view.Object.GetInChildren<ReceiveOverlayTextures>()!.targetMaterial;
        // The paint does not show at once, and a bake made too early would miss it. The check for
        // a destroyed view comes first, so the wait also ends when the page is closed and the
        // material is then not read.
        await Wait.Until(() => view.IsDestroyed || material.GetFloat("BlendFactor") > 0);
        if (!view.IsDestroyed)
            view.Optimize();
    }

    /// <summary>
    /// Waits until at least one part is worn, then runs the pose, if there is one. Closing the page
    /// ends the wait without a pose.
    /// </summary>
    private static async Task PoseWhenDressed(TrainerView3D view, Action<TrainerView3D>? pose)
    {
        await Wait.Until(() => view.IsDestroyed || view.EquippedIds.Count > 0);
        if (!view.IsDestroyed)
            pose?.Invoke(view);
    }

    private static SceneObject BuildRow(params Card[] cards)
    {
        List<SceneObject> worlds = [];
        List<UIObject> parts = [];
        foreach (var (column, card) in cards.Index())
        {
            // Columns are 472 apart: four cards start at 32, 504, 976 and 1448, and the last ends
            // at 1888.
            var x = 32 + column * (CardWidth + 32);
            worlds.Add(BuildTrainer(out var preview, card.Trainer, CardWidth, CardHeight));
            parts.Add(BuildCard(preview, card.Trainer, Place.At(x, 160, CardWidth, CardHeight)));
            var title = Place.At(x, 860, CardWidth, 60);
            parts.Add(Widgets.Heading(Caption.Plain(card.Title), title, color: Theme.Paper, align: Alignment.Middle));
            // The turn acts on the view's own object and can be made at once, while the pose has
            // to wait for the clothes.
            Turn(preview.TrainerView!, card.Turn);
            PoseWhenDressed(preview.TrainerView!, card.Pose).Forget();
        }
        return BuildPage(worlds, parts);
    }

    /// <summary>
    /// The worlds stand beside the page and not in it, since the page shows only their textures.
    /// </summary>
    private static SceneObject BuildPage(List<SceneObject> worlds, List<UIObject> parts) =>
        new("Trainers") { Children = [.. worlds, Samples.Page([.. parts])] };

    private static UIObject BuildCard(TrainerViewRenderController preview, int trainer, Place place) => new("Card", place)
    {
        Components = [new Box(new() { Radius = 28, Fill = Color.Hex(Grounds[trainer]) })],
        Children = [new UIObject("Trainer", Place.Fill) { Components = [new RawImage { Texture = preview.Texture }] }],
    };

    private sealed record Card(int Trainer, string Title, Action<TrainerView3D>? Pose = null)
    {
        /// <summary>Degrees from the turn of the portraits.</summary>
        public float Turn { get; init; }
    }
}
