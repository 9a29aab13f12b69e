using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class PortraitTests : GameTest
{
    private readonly MonsterSkinData _plain = new("1", "base");
    private readonly MonsterSkinData _recoloured = new("1", "base") { color1Index = 1 };

    public PortraitTests()
    {
        MonsterAssets.Register();
        Ask<AssetStatus>(GameDataManager.Instance.LoadGameAssets);
        GameDataUtils.CleanHeadSpritesCache();
        TextureBaker.Instance.CleanCache();
    }

    [Fact]
    public void OnePortraitServesAllWhoWearTheSameColours()
    {
        var one = new Image();
        var other = new Image();
        var third = new Image();
        Show(one, _plain);
        Show(other, new MonsterSkinData(_plain));
        Show(third, _recoloured);
        Step(5);
        Assert.NotNull(one.Sprite);
        Assert.Same(one.Sprite, other.Sprite);
        Assert.NotSame(one.Sprite, third.Sprite);

        var plain = one.Sprite.Texture;
        Show(one, _recoloured);
        GameDataUtils.ReleaseCachedMonsterSkinHeadTexture(_plain);
        Assert.False(plain.IsDestroyed);
        Show(other, null);
        GameDataUtils.ReleaseCachedMonsterSkinHeadTexture(_plain);
        Assert.True(plain.IsDestroyed);
        Show(one, _plain);
        Step(5);
        Assert.False(one.Sprite.Texture.IsDestroyed);
    }

    [Fact]
    public void AFallenMonsterHasAPortraitOfItsOwnWhichIsReleasedToo()
    {
        var image = new Image();
        Show(image, _plain);
        Step(5);
        var awake = image.Sprite;
        GameDataUtils.SetImageWithMonsterHead(image, _plain, hasClosedEyes: true).Forget();
        Step(5);
        var fallen = image.Sprite!.Texture;
        Assert.NotSame(awake, image.Sprite);
        Show(image, null);
        GameDataUtils.ReleaseCachedMonsterSkinHeadTexture(_plain);
        Assert.True(fallen.IsDestroyed);
    }

    [Fact]
    public void AnImageThatIsReusedShowsItsLatestMonster()
    {
        var reused = new Image();
        var second = new Image();
        Show(second, _recoloured);
        Step(5);
        var worn = new MonsterSkinData(_plain);
        Show(reused, worn);
        worn.color1Index = 1;
        Show(reused, worn);
        Step(5);
        Assert.Same(second.Sprite, reused.Sprite);

        Show(reused, new MonsterSkinData(_plain) { color1Index = 2 });
        Show(reused, null);
        Step(5);
        Assert.Same(second.Sprite, reused.Sprite);
    }

    [Fact]
    public void MonstersThatWereScrolledAwayKeepNobodyWaiting()
    {
        var scrolled = new Image();
        var second = new Image();
        for (var i = 0; i < 16; i++)
            Show(scrolled, new MonsterSkinData(_plain) { color1Index = i / 4, color2Index = i % 4 });
        Step(4);
        Show(second, new MonsterSkinData(_plain) { color1Index = 3, color2Index = 3 });
        Assert.NotNull(second.Sprite);
        Assert.Same(second.Sprite, scrolled.Sprite);
    }

    [Fact]
    public void AnUnknownSkinFallsBackAndAnUnknownRaceShowsNothing()
    {
        var unknownSkin = new Image();
        var plain = new Image();
        var unknownRace = new Image();
        Show(unknownSkin, new("1", "gone"));
        Show(plain, _plain);
        Show(unknownRace, new("99", "base"));
        Step(5);
        Assert.Same(plain.Sprite, unknownSkin.Sprite);
        Assert.Null(unknownRace.Sprite);
    }

    [Theory]
    [InlineData(GameDataUtils.SpriteOrientation.FRONT, "1_front")]
    [InlineData(GameDataUtils.SpriteOrientation.BACK, "1_back")]
    public void AModelStaysLoadedUntilAllAreUnloaded(GameDataUtils.SpriteOrientation side, string name)
    {
        var loading = GameDataUtils.LoadSkinTemplate(new("1", "gone"), side);
        Step(5);
        Assert.Equal(name, Finish(loading)!.Make().Name);

        var handle = GameDataUtils.FindSkin(_plain)!.GetTemplate(side).Handle!;
        Assert.True(handle.IsValid);
        GameDataUtils.UnloadAllSkinTemplates();
        Assert.False(handle.IsValid);
    }

    [Fact]
    public void AnUnknownRaceHasNoModel()
    {
        Assert.Null(Finish(GameDataUtils.LoadSkinTemplate(new("99", "base"), GameDataUtils.SpriteOrientation.FRONT)));
        Assert.Equal(["Error: [LoadSkinTemplate] - no base skin found for monsterRaceId:(99)."], Logged);
    }

    private static void Show(Image image, MonsterSkinData? skin) => GameDataUtils.SetImageWithMonsterHead(image, skin).Forget();
}
