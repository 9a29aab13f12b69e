/*
 * Dresses a trainer avatar in a preview and checks which wearables it ends up with, how they
 * follow its body and face, and how they are baked into one mesh. The constructor registers the
 * assets and builds the preview from the loaded avatar template. Dress shows the preview and
 * applies a numbered look, Equip adds single wearables, and both then step so that loading can
 * finish. Tests leave out that stepping where requests are meant to overlap. Results are mostly
 * compared with Painter, the set that look 0 gives.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class TrainerTests : GameTest
{
    /// <summary>
    /// Kept in sorted order, because the tests compare it with the sorted ids of the avatar.
    /// </summary>
    private static readonly string[] Painter = ["Eyebrows1", "Eyes1", "Female_Body", "Head1", "Shirt1", "Shoes1", "Trousers1"];

    private readonly TrainerViewRenderController _preview;

    public TrainerTests()
    {
        TrainerAssets.Register();
        // The manager starts without definitions, so dressing has to work from that state; one
        // test below fills them in by hand.
        GameDataManager.Instance.TrainerVisualDefs = null!;
        Scenes.Add(TrainerViewRenderController.Build(out _preview, Finish(Assets.Load<Template>(TrainerAssets.Avatar).Task)!, 8, 8));
    }

    private TrainerView3D Avatar => _preview.TrainerView!;

    /// <summary>
    /// Renderers that are switched off do not count, which is how the baking test sees that one
    /// mesh has replaced the others.
    /// </summary>
    private List<SkinnedMeshRenderer> Drawn => Avatar.Object.GetAllInChildren<SkinnedMeshRenderer>().FindAll(renderer => renderer.Enabled);

    private bool ShowsTorso => Avatar.Object.Find("Female_Body")!.FindInChildren("TORSO")!.Get<Renderer>()!.Enabled;

    public override void Dispose()
    {
        // The setting is static and would outlast the test that turns the console on.
        GameConfig.ENABLE_CONSOLE = 0;
        base.Dispose();
    }

    [Fact]
    public void TheNewestLookWinsAndReplacesAllThatWasWorn()
    {
        Dress(1);
        // With no frames stepped, look 3 is still under way when look 0 is asked for, whereas look
        // 1 was fully worn before.
        Dress(3, frames: 0);
        Dress(0);

        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        // Clothes must hang on the avatar's own skeleton; a bone outside rigRoot would leave a
        // piece behind when the body moves.
        Assert.All(Drawn.SelectMany(renderer => renderer.Bones), bone => Assert.True(bone.IsWithin(Avatar.rigRoot)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ChangesOfClothesTakeEffectInTheOrderOfTheCallsWhicheverLoadsFirst()
    {
        Dress(0);
        // Both shirts are requested in the same frame, and the later call must win even if its
        // shirt loads first.
        Equip("Shirt2", "Shirt1");
        Assert.Equal(Painter, Avatar.EquippedIds.Order());

        Avatar.EquipVisual("Mouth1").Forget();
        // A new look also cancels a single wearable that was requested before it and has not
        // arrived.
        Dress(0);
        Assert.Equal(Painter, Avatar.EquippedIds.Order());

        Avatar.EquipVisual("Mouth1").Forget();
        // Taking off something that is still loading must keep it from appearing later.
        Avatar.UnequipVisual("Mouth1");
        Step(5);
        Assert.Equal(Painter, Avatar.EquippedIds.Order());

        // The reverse order: the wearable is asked for after the look, so it must survive when the
        // pending look arrives.
        Dress(3, frames: 0);
        Equip("Mouth1");
        Assert.Contains("Head4", Avatar.EquippedIds);
        Assert.Contains("Mouth1", Avatar.EquippedIds);
    }

    [Fact]
    public void AWearableThatFailsToLoadIsLoggedAndDisplacesNothing()
    {
        var broken = new TrainerVisualDef
        {
            Id = "Rags",
            gender = Gender.FEMALE,
            layer = 2,
            occupiedSlots = VisualSlots.SHIRT,
            template = new("Nowhere"),
        };
        // The regular definitions are loaded here because the broken one has to stand among them
        // in the manager's list.
        GameDataManager.Instance.TrainerVisualDefs = [.. Finish(Assets.LoadAll<TrainerVisualDef>(TrainerAssets.Label).Task)!, broken];
        GameDataManager.Instance.TrainerDefaults = Assets.Get<TrainerDefaults>("trainerDefaults")!;
        Dress(0);
        Equip("Rags");

        // Shirt1 is still worn although Rags claims its slot: the old piece may go only when the
        // new one has loaded.
        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.Equal(["Error: Failed to load prefab for visualDef Rags"], Complaints);
    }

    [Fact]
    public void AnInvalidLookGivesTheDefaultAndAnUnknownIdIsSkipped()
    {
        _preview.Show();
        // A look with nothing but a gender counts as invalid and gives way to the default, but the
        // outfit beside it is still used, without the unknown "Cape".
        Avatar.Initialize(new() { gender = Gender.FEMALE }, new() { equippedClothes = ["Cape", "Shirt1", "Shoes1", "Trousers1"] });
        Step(6);

        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.Equal(["Error: visualId Cape  def for gender FEMALE couldn't be found"], Complaints);
    }

    [Fact]
    public void AWearableDisplacesItsSlotsAndHidesTheBodyWhileItIsWorn()
    {
        Dress(0);
        // The uniform is asked for twice and must be worn once. It takes the place of the shirt
        // and the trousers.
        Equip("Uniform1", "Uniform1", "Tan_Body");
        Equip("Female_Body");

        Assert.Equal(["Eyebrows1", "Eyes1", "Female_Body", "Head1", "Shoes1", "Uniform1"], Avatar.EquippedIds.Order());
        Assert.Single(Avatar.Object.Children, child => child.Name == "Uniform1");
        // The body was put on after the uniform, so the hiding must also reach a body that arrives
        // later.
        Assert.False(ShowsTorso);
        Avatar.UnequipVisual("Uniform1");
        Assert.True(ShowsTorso);
    }

    [Fact]
    public void AWearableWithoutAVisualLeavesNoHoleAndFollowsTheBody()
    {
        Dress(0);
        Avatar.animator.Play("Wave", 0, 0.4f);
        var follower = new Animator(TrainerClips.Face);
        var vest = new TrainerVisualDef { Id = "Vest", layer = 2, occupiedSlots = VisualSlots.SHIRT };
        Avatar.EquipVisual(vest, new(() => new SceneObject().With(follower))).Forget();

        // The vest claims the shirt slot but has no TrainerVisual to say what it covers, so the
        // torso stays visible.
        Assert.True(ShowsTorso);
        // The wearable's animator has to join the body's state, including its position in the
        // clip, and not begin at the start.
        Assert.Equal(Avatar.animator.GetState(), follower.GetState());
    }

    [Fact]
    public void NewEyesTakeTheAgeAndGoOnWithTheMood()
    {
        Dress(0);
        // Age and mood are set before the new eyes arrive, so the eyes must pick up both on their
        // own.
        Avatar.AdultKidBlendFactor = 1;
        Avatar.FaceAnimator.Play("Happy", 0, 0.5f);
        Equip("Eyes2");

        var pivot = Avatar.faceTransform.Find("Eyes/LeftEyeLocation/AgePivot")!;
        Assert.Equal(1.12f, pivot.LocalScale.X, 3);
        Assert.Equal(0.74f, Avatar.rigRoot.Find("Root")!.LocalScale.X, 3);
        Assert.True(pivot.Find("Glad")!.Active);
        // The mood had been started at 0.5 and goes on from there; a restart would put it near 0.
        Assert.InRange(Avatar.FaceAnimator.GetState().Position, 0.5f, 0.6f);
    }

    [Fact]
    public void RecordedProportionsAreTheEndsOfTheAgeAlsoForTheNextAvatar()
    {
        Dress(0);
        // Empty sets make sure that only the proportions recorded below count.
        Avatar.adultBoneScaleSet = new();
        Avatar.kidBoneScaleSet = new();
        Record(head: 2, eye: 1, Avatar.SaveAdultBoneScales);
        Record(head: 4, eye: 1.5f, Avatar.SaveKidBoneScales);
        var next = _preview.trainerBaseTemplate.Make().Get<TrainerView3D>()!;
        // The sets are handed over before the avatar enters the scene, so they are there when it
        // starts up.
        next.adultBoneScaleSet = Avatar.adultBoneScaleSet;
        next.kidBoneScaleSet = Avatar.kidBoneScaleSet;
        Scenes.Add(next.Object);
        Step(6);

        foreach (var avatar in new[] { Avatar, next })
        {
            avatar.AdultKidBlendFactor = 0.5f;
            // Halfway between the recorded ends: (2 + 4) / 2 = 3 for the head, and (1 + 1.5) / 2 =
            // 1.25 for the eyes.
            Assert.Equal(new Vector3(3), avatar.faceTransform.Parent!.LocalScale);
            Assert.Equal(new Vector3(1.25f), avatar.faceTransform.Find("Eyes/LeftEyeLocation/AgePivot")!.LocalScale);
        }

        void Record(float head, float eye, Action save)
        {
            Avatar.faceTransform.Parent!.LocalScale = new(head);
            // Only the right eye is posed, while the checks read the left one: a recorded eye
            // scale holds for both.
            Avatar.faceTransform.Find("Eyes/RightEyeLocation/AgePivot")!.LocalScale = new(eye);
            save();
        }
    }

    [Fact]
    public void AWearableBakesEachMaterialOnceAndMovesItsSpritesToTheBakedPicture()
    {
        var picture = new Texture("Badge", new Picture(64, 64));
        var shared = new Material("Toon");
        shared.Set("_MainTex", picture);
        // Has no main texture, so there is nothing to bake and the button must keep this very
        // material.
        var plain = new Material("Toon");
        var badge = new SpriteRenderer { Material = shared, Sprite = new("Badge", picture, new Rect(0, 16, 64, 32), new(0.25f, 0.5f)) };
        var strap = new MeshRenderer { Material = shared };
        var button = new MeshRenderer { Material = plain };

        new TrainerVisual { optimizationMaterial = new("Toon"), renderersToOptimize = [button, badge, strap] }.DebugOptimize();

        Assert.Same(plain, button.Material);
        Assert.Same(badge.Material, strap.Material);
        Assert.Equal("optimizedMaterial_Visual", badge.Material.Name);
        Assert.Same(badge.Material.GetTexture("_MainTex"), badge.Sprite.Texture);
        Assert.NotSame(picture, badge.Sprite.Texture);
        // The sprite's rectangle and pivot stay as they were although its texture is another, so
        // the baked picture must keep the badge at the same pixels.
        Assert.Equal(
            ("Badge_bakedSprite", new Rect(0, 16, 64, 32), new Vector2(0.25f, 0.5f)),
            (badge.Sprite.Name, badge.Sprite.Rect, badge.Sprite.Pivot));
    }

    [Fact]
    public void BakingKeepsEveryVisibleCornerAndIsUndoneByNewClothes()
    {
        Dress(0);
        var before = Drawn;
        // A folder of this name makes writing a file to that path fail, and baking has to succeed
        // regardless.
        Directory.CreateDirectory(Files.DataFolder + "/bakedTexture.png");
        Avatar.Optimize();
        // A second baking on top of the first must still leave a single renderer.
        Avatar.DebugOptimize();

        var baked = Assert.Single(Drawn);
        // The baked mesh has as many vertices as the pieces had together, so none was lost or
        // doubled.
        Assert.Equal(before.Sum(renderer => renderer.Mesh.Vertices.Length), baked.Mesh.Vertices.Length);
        Assert.Equal(before.Max(renderer => renderer.Bounds.Max.Y), baked.Bounds.Max.Y, 3);
        Equip("Socks1");
        Assert.True(baked.IsDestroyed);
        // The first argument is the larger set: the renderers from before the baking must be drawn
        // again, with the socks allowed as an addition.
        Assert.Subset(Drawn.ToHashSet(), before.ToHashSet());
        // Discarding the baked mesh must not take the textures of the original pieces with it.
        Assert.All(Drawn, renderer => Assert.False(renderer.Material.GetTexture("_MainTex")!.IsDestroyed));
    }

    [Fact]
    public void APreviewNeedsShowingFirstAndCanBeDressedWhileHidden()
    {
        // The failure lies in the returned task and is there at once, so a caller who forgets the
        // task will not notice it.
        Assert.NotNull(_preview.SetTrainer(new(), new()).Exception);
        _preview.Show();
        var first = Avatar;
        _preview.Hide();
        // Dressing works while hidden because an avatar exists from the first showing, and it is
        // the same one that comes back.
        _preview.SetTrainer(TrainerAssets.Wardrobe.trainers[0].look, TrainerAssets.Wardrobe.trainers[0].outfit).Forget();
        Step(6);
        _preview.Show();

        Assert.Same(first, Avatar);
        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.All(Drawn.SelectMany(renderer => renderer.Bones), bone => Assert.True(bone.IsWithin(Avatar.rigRoot)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void DebugKeysAndPanelComeWithTheConsoleOnly(int console)
    {
        using var driver = new Driver();
        GameConfig.ENABLE_CONSOLE = console;
        // Built after the setting has been changed, so that the preview comes into being under the
        // value being tested.
        Scenes.Add(TrainerViewRenderController.Build(out var preview, _preview.trainerBaseTemplate, 8, 8));
        preview.bodyNames = ["a", "b", "c"];
        preview.faceNames = ["a", "b"];

        foreach (var key in new[] { Key.B, Key.B, Key.B, Key.H, Key.F })
            driver.PressKey(key);

        // With the console, three presses of B pass through three bodies, 0, 1, 2, and back to 0;
        // H has no names to choose from and stays at 0; F goes from 0 to 1. Without it the keys do
        // nothing, so the last number equals the setting.
        Assert.Equal([0, 0, console], new[] { preview.selectedBody, preview.selectedHair, preview.selectedFace });
        // With the console a key is enough to bring the avatar into being, before Show has been
        // called.
        Assert.Equal(console == 1, preview.TrainerView != null);
        preview.Show();
        Assert.Equal(console, Driver.FindAll("TrainerDebugPanel").Count);
        preview.Hide();
        Assert.Empty(Driver.FindAll("TrainerDebugPanel"));
    }

    private void Dress(int number, int frames = 6)
    {
        var trainer = TrainerAssets.Wardrobe.trainers[number];
        _preview.Show();
        // Show must come first, since SetTrainer fails before the first showing. Passing frames: 0
        // leaves the request open for the next call to overtake.
        _preview.SetTrainer(trainer.look, trainer.outfit).Forget();
        Step(frames);
    }

    private void Equip(params string[] ids)
    {
        foreach (var id in ids)
            Avatar.EquipVisual(id).Forget();
        // Steps once after the last request and not between them, so the wearables load side by
        // side.
        Step(6);
    }
}
