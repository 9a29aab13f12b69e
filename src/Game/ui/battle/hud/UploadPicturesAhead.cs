using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Uploads the textures of all that is hidden below its object to the graphics card, one a frame, so that no frame is long when they
/// appear.
/// </summary>
internal sealed class UploadPicturesAhead : UIComponent
{
    private readonly PictureUploads _uploads = new();

    /// <summary>
    /// Also uploads what only this battle will show: the own team's skills and styles, the trainers, and the chest to be won.
    /// </summary>
    public void AddPicturesOf(Battle battle)
    {
        var data = GameDataManager.Instance;
        foreach (var player in battle.Players ?? [])
        {
            Add(data.GetSpriteForTrainer(player.SkinID.Value));
            foreach (var monster in player.MonsterTeam?.Monsters.OfType<MonsterDataInBattle>() ?? [])
                AddPicturesOf(monster);
        }
        GameDataManager.ChestSprites.ForEach(Add);
    }

    protected override void OnStart()
    {
        foreach (var graphic in Object.GetAllInChildren<Graphic>(includeInactive: true))
        {
            if (graphic.MainTexture is { } texture)
                _uploads.Add(texture);
        }
    }

    protected override void OnStep() => _uploads.UploadNext();

    private void AddPicturesOf(MonsterDataInBattle monster)
    {
        var data = GameDataManager.Instance;
        Add(data.GetSpriteForStyle(monster.styleID));
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            if (data.SkillDefs.TryGetValue(monster.GetSkillIDForSlot(slot), out var skill))
                Add(data.GetSkillIconFromIndex(skill.icon));
        }
    }

    private void Add(Sprite? sprite)
    {
        if (sprite != null)
            _uploads.Add(sprite.Texture);
    }
}
