using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The material that shows a crowd's members as monsters.</summary>
public static class CrowdMaterial
{
    private const int CellSize = 256;

    /// <param name="haze">Lies over the crowd by its alpha, so that the fighters stand out.</param>
    public static Material Build(Color haze)
    {
        var races = GameDataManager.Instance.MonsterDefs.Keys;
        var row = new Picture(races.Count * CellSize, CellSize);
        foreach (var (i, race) in races.Index())
        {
            if (Assets.Get<Texture>($"FrontSprites/base_{race}") is { Width: 2 * CellSize, Height: 2 * CellSize } drawing)
                row.Paste(drawing.GetPicture().Halve(), i * CellSize, 0);
        }
        var material = new Material("Crowd");
        material.Set("_MainTex", new Texture("Crowd", row));
        material.Set("_Drawings", races.Count);
        material.Set("_Haze", haze);
        return material;
    }
}
