using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class ComponentReferenceTests : GameTest
{
    private const string Address = "Tests/Speaker";

    private readonly ComponentReference<AudioSource> _reference = new(Address);
    private readonly SceneObject _parent = new() { LocalPosition = new(10, 0, 0) };

    public ComponentReferenceTests()
    {
        Scenes.Add(_parent);
        Assets.RegisterTemplate(Address, () => new SceneObject { LocalPosition = Vector3.UnitX, Components = [new AudioSource()] });
    }

    [Fact]
    public void CopiesStandWhereAskedUntilTheyAreReleased()
    {
        AssetHandle<AudioSource>[] handles =
        [
            _reference.InstantiateAsync(_parent),
            _reference.InstantiateAsync(_parent, instantiateInWorldSpace: true),
            _reference.InstantiateAsync(new Vector3(5, 0, 0), Quaternion.Identity, _parent),
        ];
        Step();
        Assert.Equal([11, 1, 5], handles.Select(handle => handle.Result!.Object.Position.X));
        Assert.Equal(3, _parent.Children.Count);

        Array.ForEach(handles, _reference.ReleaseInstance);

        Assert.Empty(_parent.Children);
    }

    [Fact]
    public void LoadingPutsNothingIntoTheScene() => Assert.False(Finish(_reference.LoadAssetAsync().Task)!.Object.IsInScene);

    [Fact]
    public void ATemplateWithoutTheComponentFailsAndLeavesNothing()
    {
        var wrong = new ComponentReference<Camera>(Address);
        var handle = wrong.InstantiateAsync(_parent);
        Step();

        Assert.Equal(AssetStatus.Failed, handle.Status);
        Assert.Empty(_parent.Children);
        Assert.False(wrong.ValidateAsset(Assets.Get<Template>(Address)));
        Assert.True(_reference.ValidateAsset(Assets.Get<Template>(Address)));
    }
}
