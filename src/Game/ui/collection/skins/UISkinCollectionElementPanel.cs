using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skin's cell: the monster's head in it, and its price unless the player owns it.</summary>
public sealed class UISkinCollectionElementPanel : UICollectionElementPanel
{
    private LookCellFace _face;

    public SkinCollectionData? Skin => data as SkinCollectionData;

    public static UIObject Build(Place place, out UISkinCollectionElementPanel cell)
    {
        // Skins are clicked, never lifted: every drag on one scrolls their list.
        cell = new();
        var item = LookCellFace.Build(place, out cell._face).With(cell, new UIDragBypass(), CustomButton.ForOption());
        return item.Named("Skin");
    }

    public override void SetData(CollectionDataBase? newData)
    {
        base.SetData(newData);
        if (Skin is not { monsterData: var monster, familySkinDef: var family } skin)
            return;
        skin.monsterSkinData = monster.selectedSkin == family.Id ? new(monster.SelectedSkinData) : new(monster.monsterRaceID, family.Id);
        _face.GemPrice = UIMonsterDataManager.UserOwnsSkin(family) ? null : family.GemsPrice;
        OnSelectionUpdated(monster.selectedSkin);
        UpdateCustomization(skin.monsterSkinData).Forget();
    }

    /// <summary>A later click on this cell brings these colours back.</summary>
    public Task UpdateCustomization(MonsterSkinData skinData)
    {
        Skin?.monsterSkinData = skinData;
        return _face.Head.ShowMonster(skinData);
    }

    public void OnSelectionUpdated(string selectedSkinIndex) => _face.IsSelected = Skin?.familySkinDef.Id == selectedSkinIndex;

    protected override void OnWake() => Object.Get<UIDragBypass>()!.ParentHandler = Object.GetInParents<ScrollView>()?.Object;
}
