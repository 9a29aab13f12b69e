using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives sprites the drawing and colours of the monster under whose view its object hangs.</summary>
public class CopyMonsterSprite : Component
{
    private static readonly string[] Colors = ["_color1", "_color1_Top", "_color2", "_color2_Top", "_color3", "_color3_Top", "_color4"];
    private static readonly string[] Textures = ["_MainTex", "_colorMaskTexture", "_lightingTexture"];

    /// <summary>Each carries a sprite renderer with a "Monster" material.</summary>
    public List<SceneObject>? spritesToReplace;

    /// <summary>Again, for a monster that may have changed its look.</summary>
    public void Copy()
    {
        if (spritesToReplace == null)
            return;
        if (Object.Parent?.Find("Sprite")?.Get<SpriteRenderer>() is not { } monster)
        {
            Log.Error("CopyMonsterSprite - couldn't find monsterSprite");
            return;
        }
        foreach (var item in spritesToReplace)
            Copy(monster, item.Get<SpriteRenderer>()!);
    }

    protected override void OnEnable() => Copy();

    private static void Copy(SpriteRenderer monster, SpriteRenderer copy)
    {
        foreach (var name in Colors)
            copy.Material.Set(name, monster.Material.GetColor(name));
        // Missing ones too, or a pooled copy would keep the lighting of the monster before.
        foreach (var name in Textures)
            copy.Material.Set(name, monster.Material.GetTexture(name));
        copy.Sprite = monster.Sprite;
    }
}
