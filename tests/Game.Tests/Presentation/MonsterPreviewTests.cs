/*
 * Checks the controller that shows one monster drawing in front of its own camera. The constructor
 * registers the assets, loads the tables and adds a freshly built preview to the scene. Tests ask
 * for a skin and a side, mostly through Set, which steps until the request has succeeded, and then
 * compare the names in Shown. Where requests overlap they call SetMonster directly and leave the
 * stepping for later.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using static MonsterFive.GameDataUtils.SpriteOrientation;

namespace MonsterFive.Game.Tests.Presentation;

public class MonsterPreviewTests : GameTest
{
    private readonly MonsterViewRenderController _preview;

    public MonsterPreviewTests()
    {
        MonsterAssets.Register();
        GameTables.Load();
        Scenes.Add(MonsterViewRenderController.Build(out _preview));
    }

    /// <summary>
    /// Joins the names of the views found in the scene, so a former view that was left behind would
    /// add a second name and fail the comparison.
    /// </summary>
    private string Shown => string.Join(" ", Scenes.FindAll<MonsterView2D>().Select(view => view.Object.Name));

    [Fact]
    public void OtherColoursKeepTheViewAndAnotherSideReplacesIt()
    {
        Set(new("7", "base"));
        var view = _preview.MonsterView!;
        var color = view.Material.GetColor("_color1");
        Set(new("7", "base") { chromaIndex = 1 });
        // A different chroma must recolour the existing view in place, whereas the change to BACK
        // further down brings another drawing.
        Assert.Same(view, _preview.MonsterView);
        Assert.NotEqual(color, view.Material.GetColor("_color1"));
        Set(new("7", "base"), BACK);
        Assert.Equal("7_back", Shown);
        Assert.Empty(Logged);
    }

    [Fact]
    public void CameraFitsTheDrawingPlusItsOffset()
    {
        _preview.fov_Offset = 0;
        Set(new("7", "base"));
        var camera = _preview.Object.GetInChildren<Camera>()!;
        // With no offset the monster's origin lies at the zero edge of the screen, give or take
        // three percent of its height.
        Assert.InRange(camera.ToScreenPoint(_preview.MonsterView!.GetTransform()!.Position).Y / Screen.Height, -0.03f, 0.03f);
        var tight = camera.FieldOfView;
        _preview.fov_Offset = 5;
        _preview.RecalculateFOV();
        Assert.Equal(tight + 5, camera.FieldOfView, tolerance: 0.5f);
    }

    [Fact]
    public void CameraGoesBackToWhereItWasBuilt()
    {
        var camera = _preview.Object.GetInChildren<Camera>()!.Object;
        var home = camera.LocalPosition;
        Set(new("7", "base"));
        _preview.MonsterView!.ScaleAbsolute(2);
        _preview.RecalculateFOV();
        // A monster at twice the size makes the camera rise by more than one unit, which proves
        // that the reset afterwards has something to undo.
        Assert.True(camera.LocalPosition.Y > home.Y + 1);
        _preview.ResetCameraPos();
        Assert.Equal(home, camera.LocalPosition);
    }

    [Fact]
    public void OfOverlappingRequestsTheLastHolds()
    {
        Set(new("1", "base"));
        // Neither request is waited for, so both are still open when Set asks for "1" again. The
        // three steps after it give a late loser the chance to show itself.
        _preview.SetMonster(new("4", "base"), FRONT).Forget();
        _preview.SetMonster(new("7", "base"), FRONT).Forget();
        Set(new("1", "base"));
        Step(3);
        Assert.Equal("1_front", Shown);
    }

    [Fact]
    public void TheFormerDrawingStaysUntilTheNextOneHasCome()
    {
        Set(new("1", "base"));
        var turn = _preview.SetMonster(new("1", "base"), BACK);
        var next = _preview.SetMonster(new("7", "base"), FRONT);
        Assert.Equal("1_front", Shown);
        Assert.True(Finish(next));
        // A request that a newer one has overtaken still completes, but with false, and its
        // drawing never replaces the newer one.
        Assert.False(Finish(turn));
        Assert.Equal("7_front", Shown);
    }

    [Fact]
    public void AnEggTakesThePlaceOfAFormerMonsterIfADrawingCannotBeMade()
    {
        Set(new("1", "base"));
        // Registering succeeds and the factory throws when the drawing is made, so the failure
        // comes in the middle of the change and not at the lookup.
        Assets.RegisterTemplate("Monsters/broken", () => throw new InvalidDataException());
        var skin = new MonsterSkinDef
        {
            monsterSkinTemplate_Front = new("Monsters/broken"),
            Chromas = GameDataUtils.FindSkin(new("7", "base"))!.Chromas,
        };
        GameDataManager.Instance.MonsterSkinDefs.Add(new() { Id = "broken", SkinDefs = new() { ["7"] = skin } });
        Set(new("7", "broken"));
        Assert.Equal("Placeholder", Shown);
    }

    [Fact]
    public void FormerSkinCanBeChosenAgainAfterARaceWithoutDrawings()
    {
        Set(new("1", "base"));
        Set(new("999", "base"));
        // Race "999" ends in the placeholder, and animating that must neither throw nor log, as
        // the empty log at the end shows.
        _preview.AnimateMonster("Attack");
        Assert.Equal("Placeholder", Shown);
        _preview.Hide();
        Set(new("1", "base"));
        Assert.Equal("1_front", Shown);
        Assert.Empty(Logged);
    }

    private void Set(MonsterSkinData skin, GameDataUtils.SpriteOrientation orientation = FRONT)
    {
        var request = _preview.SetMonster(skin, orientation);
        // A request that fails never meets this condition, so Set is for requests that are
        // expected to succeed, including those that end in a placeholder.
        StepUntil(() => request.IsCompletedSuccessfully);
    }
}
