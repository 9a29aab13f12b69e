using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The material that shows a crowd's members as monsters.</summary>
public static class CrowdMaterial
{
    private const int Races = 12;
    private const int CellSize = 256;

    /// <param name="haze">Lies over the crowd by its alpha, so that the fighters stand out.</param>
    public static Material Build(Color haze)
    {
        var row = new Picture(Races * CellSize, CellSize);
        for (var i = 0; i < Races; i++)
        {
            if (Assets.Get<Texture>($"FrontSprites/base_{i + 1}") is { Width: 2 * CellSize, Height: 2 * CellSize } drawing)
                row.Paste(drawing.GetPicture().Halve(), i * CellSize, 0);
        }
        var material = new Material("Crowd");
        material.Set("_MainTex", new Texture("Crowd", row));
        material.Set("_Drawings", Races);
        material.Set("_Haze", haze);
        return material;
    }
}
