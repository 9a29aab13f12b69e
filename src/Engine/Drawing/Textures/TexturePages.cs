namespace MonsterFive.Engine;

/// <summary>
/// Decides which pictures share memory on the graphics card. From their first place in a list on, they are read on other
/// threads, all at once, until the list is drawn.
/// </summary>
internal static class TexturePages
{
    private static readonly List<SharedPage> Shared = [];
    private static SharedPage? _spare;

    /// <summary>Transparent black, for what a material leaves out.</summary>
    public static TexturePage Nothing { get; } = new PicturePage(new Texture("Nothing", new Picture(1, 1)));

    /// <summary>Where a picture lies for a shader that reads nothing beyond its edges, or for one that does.</summary>
    public static TexturePlace Place(Texture texture, bool mayShare)
    {
        if (mayShare && texture.MayShare)
            return texture.SharedPlace ??= Share(texture);
        if (texture.OwnPlace is not { } place)
        {
            texture.OwnPlace = place = TexturePlace.Whole(new PicturePage(texture));
            texture.Preload();
        }
        return place;
    }

    /// <summary>White for plain shapes, on the page that is in use if that has some.</summary>
    public static TexturePlace GetWhite(TexturePage? current) => (current as SharedPage ?? LastShared).White;

    public static void PrepareSpare()
    {
        if (GraphicsCard.IsReady)
            (_spare ??= new()).Use();
    }

    private static SharedPage LastShared => Shared.Count > 0 ? Shared[^1] : AddShared();

    private static SharedPage AddShared()
    {
        Shared.Add(_spare ?? new());
        _spare = null;
        return Shared[^1];
    }

    private static TexturePlace Share(Texture texture)
    {
        foreach (var page in Shared)
        {
            if (page.Add(texture) is { } place)
                return place;
        }
        return AddShared().Add(texture)!.Value;
    }
}
