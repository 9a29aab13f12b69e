using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How one race looks in a skin family.</summary>
public class MonsterSkinDef
{
    public AssetReference monsterSkinTemplate_Front;
    public AssetReference monsterSkinTemplate_Back;

    /// <summary>The portrait, a <see cref="MonsterHeadAsset"/>.</summary>
    public AssetReference headAssetRef;

    /// <summary>Size of the monster's collision box in battle.</summary>
    public Vector3 hitBoxSize = new(2);
    public List<Chroma> Chromas = [];
    public string LocalizedName;

    public bool Customizable => Chromas.Count > 1;

    public AssetReference GetTemplate(GameDataUtils.SpriteOrientation orientation) =>
        orientation == GameDataUtils.SpriteOrientation.FRONT ? monsterSkinTemplate_Front : monsterSkinTemplate_Back;

    /// <summary>The colour set at an index; the first one for an index that does not exist.</summary>
    public Chroma GetChroma(int index) => Chromas[index >= 0 && index < Chromas.Count ? index : 0];
}
