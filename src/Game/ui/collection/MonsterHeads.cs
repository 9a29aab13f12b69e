namespace MonsterFive;

/// <summary>Fills a <see cref="HeadFace"/> from the game's data.</summary>
public static class MonsterHeads
{
    /// <summary>While a portrait is being drawn, only its ground shows: a reused cell must not keep its former head.</summary>
    public static Task ShowMonster(this HeadFace head, MonsterSkinData skin)
    {
        head.Attribute = (MonsterDef.Attribute)GameDataManager.Instance.MonsterDefs[skin.monsterRaceId].mainAttribute1;
        head.Image.Sprite = Widgets.Nothing;
        return head.ShowPortrait(skin);
    }

    /// <summary>The head alone. A race without drawings shows as an egg.</summary>
    public static Task ShowPortrait(this HeadFace head, MonsterSkinData skin, bool hasClosedEyes = false)
    {
        var drawing = GameDataUtils.SetImageWithMonsterHead(head.Image, skin, hasClosedEyes);
        if (GameDataUtils.FindSkin(skin) == null)
            head.Image.Sprite = MonsterAssets.Placeholder;
        return drawing;
    }
}
