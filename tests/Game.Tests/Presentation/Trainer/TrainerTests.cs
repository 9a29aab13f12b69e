using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class TrainerTests : GameTest
{
    private static readonly string[] Painter = ["Eyebrows1", "Eyes1", "Female_Body", "Head1", "Shirt1", "Shoes1", "Trousers1"];

    private readonly TrainerViewRenderController _preview;

    public TrainerTests()
    {
        TrainerAssets.Register();
        GameDataManager.Instance.TrainerVisualDefs = null!;
        Scenes.Add(TrainerViewRenderController.Build(out _preview, Finish(Assets.Load<Template>(TrainerAssets.Avatar).Task)!, 8, 8));
    }

    private TrainerView3D Avatar => _preview.TrainerView!;

    private IEnumerable<string> Complaints => Logged.Where(line => line.StartsWith("Error") || line.StartsWith("Warning") || line.StartsWith("Exception"));

    private List<SkinnedMeshRenderer> Drawn => Avatar.Object.GetAllInChildren<SkinnedMeshRenderer>().FindAll(renderer => renderer.Enabled);

    private bool ShowsTorso => Avatar.Object.Find("Female_Body")!.FindInChildren("TORSO")!.Get<Renderer>()!.Enabled;

    [Fact]
    public void TheNewestLookWinsAndReplacesAllThatWasWorn()
    {
        Dress(1);
        Dress(3, frames: 0);
        Dress(0);

        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.All(Drawn.SelectMany(renderer => renderer.Bones), bone => Assert.True(bone.IsWithin(Avatar.rigRoot)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AnInvalidLookGivesTheDefaultAndAnUnknownIdIsSkipped()
    {
        _preview.Show();
        Avatar.Initialize(new() { gender = Gender.FEMALE }, new() { equippedClothes = ["Cape", "Shirt1", "Shoes1", "Trousers1"] });
        Step(6);

        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.Equal(["Error: visualId Cape  def for gender FEMALE couldn't be found"], Complaints);
    }

    [Fact]
    public void AWearableDisplacesItsSlotsAndHidesTheBodyWhileItIsWorn()
    {
        Dress(0);
        Equip("Uniform1", "Uniform1", "Tan_Body");
        Equip("Female_Body");

        Assert.Equal(["Eyebrows1", "Eyes1", "Female_Body", "Head1", "Shoes1", "Uniform1"], Avatar.EquippedIds.Order());
        Assert.Single(Avatar.Object.Children, child => child.Name == "Uniform1");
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

        Assert.True(ShowsTorso);
        Assert.Equal(Avatar.animator.GetState(), follower.GetState());
    }

    [Fact]
    public void NewEyesTakeTheAgeAndGoOnWithTheMood()
    {
        Dress(0);
        Avatar.AdultKidBlendFactor = 1;
        Avatar.FaceAnimator.Play("Happy", 0, 0.5f);
        Equip("Eyes2");

        var pivot = Avatar.faceTransform.Find("Eyes/LeftEyeLocation/AgePivot")!;
        Assert.Equal(1.12f, pivot.LocalScale.X, 3);
        Assert.Equal(0.74f, Avatar.rigRoot.Find("Root")!.LocalScale.X, 3);
        Assert.True(pivot.Find("Glad")!.Active);
        Assert.InRange(Avatar.FaceAnimator.GetState().Position, 0.5f, 0.6f);
    }

    [Fact]
    public void BakingKeepsEveryVisibleCornerAndIsUndoneByNewClothes()
    {
        Dress(0);
        var before = Drawn;
        Directory.CreateDirectory(Files.DataFolder + "/bakedTexture.png");
        Avatar.Optimize();
        Avatar.Optimize();

        var baked = Assert.Single(Drawn);
        Assert.Equal(before.Sum(renderer => renderer.Mesh.Vertices.Length), baked.Mesh.Vertices.Length);
        Assert.Equal(before.Max(renderer => renderer.Bounds.Max.Y), baked.Bounds.Max.Y, 3);
        Equip("Socks1");
        Assert.True(baked.IsDestroyed);
        Assert.Subset(Drawn.ToHashSet(), before.ToHashSet());
        Assert.All(Drawn, renderer => Assert.False(renderer.Material.GetTexture("_MainTex")!.IsDestroyed));
    }

    [Fact]
    public void APreviewNeedsShowingFirstAndCanBeDressedWhileHidden()
    {
        Assert.NotNull(_preview.SetTrainer(new(), new()).Exception);
        _preview.Show();
        var first = Avatar;
        _preview.Hide();
        _preview.SetTrainer(TrainerAssets.Wardrobe.trainers[0].look, TrainerAssets.Wardrobe.trainers[0].outfit).Forget();
        Step(6);
        _preview.Show();

        Assert.Same(first, Avatar);
        Assert.Equal(Painter, Avatar.EquippedIds.Order());
        Assert.All(Drawn.SelectMany(renderer => renderer.Bones), bone => Assert.True(bone.IsWithin(Avatar.rigRoot)));
    }

    private void Dress(int number, int frames = 6)
    {
        var trainer = TrainerAssets.Wardrobe.trainers[number];
        _preview.Show();
        _preview.SetTrainer(trainer.look, trainer.outfit).Forget();
        Step(frames);
    }

    private void Equip(params string[] ids)
    {
        foreach (var id in ids)
            Avatar.EquipVisual(id).Forget();
        Step(3);
    }
}
