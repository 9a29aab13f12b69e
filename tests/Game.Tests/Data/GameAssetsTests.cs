using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class GameAssetsTests : IDisposable
{
    private readonly GameDataManager _data = SmallWorld.Create();
    private readonly TemporaryFolder _folder = new();
    private readonly LogRecorder _log = new();

    public void Dispose()
    {
        Assets.Open(Path.Combine(Files.ProgramFolder, "Assets"));
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void LooksComeFromTheGamesOwnAssets()
    {
        // Wearables are no files: their definitions come into the index by being registered.
        TrainerAssets.Register();

        Assert.Equal([AssetStatus.Succeeded], Load());
        Assert.Equal("base", _data.GetBaseSkinForMonster("12")!.Id);
        Assert.Equal("frost", _data.GetSkinDef(new("12", "frost"))!.Id);
        Assert.Equal("base", _data.GetSkinDef(new("12", "gone"))!.Id);
        Assert.Equal("Arenas/arena3", GameDataManager.GetSceneByArenaId("3").Address);
        Assert.Equal("Arenas/arena1", GameDataManager.GetSceneByArenaId("").Address);
        Assert.Equal("Arenas/arena1", GameDataManager.GetSceneByArenaId("99").Address);
        Assert.True(_data.TrainerDefaults.DefaultFemale.IsValid());
        foreach (var look in new[] { _data.TrainerDefaults.DefaultMale, _data.TrainerDefaults.DefaultFemale })
        {
            var ids = _data.TrainerVisualDefs.Where(part => part.gender == look.gender).Select(part => part.Id).ToList();
            Assert.Equal(TrainerAssets.Wardrobe.wearables.Select(wearable => wearable.Id).Order(), ids.Order());
            Assert.All([look.headId, look.eyesId, look.eyebrowsId, look.hairId], id => Assert.Contains(id, ids));
        }
        Assert.All(_data.TrainerVisualDefs, part => Assert.True(Assets.Has<Template>(part.template.Address)));
    }

    [Fact]
    public void OneMissingPartFailsTheLoadButTheOthersStay()
    {
        Write("Visuals/only.json", """{"Id":"only"}""");
        Write("trainerDefaults.json", "{");
        Write("labels.json", """{"monsterVisuals":["Visuals"],"trainerVisuals":[]}""");
        Assets.Open(_folder.Path);
        var looks = _data.TrainerDefaults;

        Assert.Equal([AssetStatus.Failed], Load());
        Assert.Equal(["only"], _data.MonsterSkinDefs.Select(family => family.Id));
        Assert.Same(looks, _data.TrainerDefaults);
        Assert.Contains("Error: BattleStageDefs failed to load", _log.Lines);
        Assert.Contains(_log.Lines, line => line.Contains("trainerDefaults"));
    }

    [Fact]
    public async Task ChestWithoutASceneFailsWithItsName()
    {
        Assets.Open(_folder.Path);
        var error = await Assert.ThrowsAsync<KeyNotFoundException>(() => _data.GetTemplateForChest("chest_9"));
        Assert.Contains("chest_9", error.Message);
    }

    [Fact]
    public void WhatHasNoIconGetsTheLock()
    {
        GameDataManager.SkillIcons = [new("000", new("000", new Picture(1, 1)))];
        GameDataManager.AttributeIcons = [];
        _data.BuffDefs = new() { [5] = new() { icon = 7 } };

        Assert.Equal("000", _data.GetIconForSkill(1)!.Name);
        Assert.Equal(["Lock-512", "Lock-512", "Lock-512", "Lock-512"], new[]
        {
            _data.GetIconForSkill(77), _data.GetIconForBuff(5),
            _data.GetSkillIconFromIndex(-1), _data.GetIconForAttribute(MonsterDef.Attribute.Bug),
        }.Select(sprite => sprite!.Name));
        Assert.Equal(["Warning: Not icon found for attribute Bug"], _log.Lines);
    }

    private List<AssetStatus> Load()
    {
        var answers = new List<AssetStatus>();
        _data.LoadGameAssets(answers.Add);
        Assert.Empty(answers);
        Frame.Step(0.01);
        Frame.Step(0.01);
        return answers;
    }

    private void Write(string file, string text) => Files.WriteText(_folder.File(file), text);
}
