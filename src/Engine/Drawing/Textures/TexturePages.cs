namespace MonsterFive.Engine;

/// <summary>
/// Decides which pictures share a texture atlas. Pictures are decoded on other threads, in parallel, from the moment when they are
/// first put into a list until that is drawn.
/// </summary>
internal static class TexturePages
{
    private static readonly List<SharedPage> Shared = [];

    /// <summary>Unloaded pictures whose memory is still to be freed.</summary>
    private static readonly HashSet<PicturePage> Leaving = [];

    private static SharedPage? _spare;

    /// <summary>
    /// Transparent black, in place of a texture that a material lacks. It has mipmaps like other pictures, because drawing without a
    /// graphics card compiles the shader once more for a texture of another kind.
    /// </summary>
    public static TexturePage Nothing { get; } = new PicturePage(new Texture("Nothing", new Picture(2, 2)));

    /// <summary>A picture's place, on a shared page if its shader samples nothing beyond the picture's edges.</summary>
    public static TexturePlace Place(Texture texture, bool mayShare)
    {
        if (mayShare && texture.MayShare)
            return texture.SharedPlace ??= Share(texture);
        var place = texture.OwnPlace ??= TexturePlace.Whole(new PicturePage(texture));
        if (!place.Page.IsFilled)
            texture.Preload();
        return place;
    }

    /// <summary>White for plain shapes, on the current page if that has some.</summary>
    public static TexturePlace GetWhite(TexturePage? current) => (current as SharedPage ?? LastShared).White;

    public static void PrepareSpare()
    {
        if (GraphicsCard.IsReady)
            (_spare ??= new()).Use();
    }

    /// <summary>Frees a picture's memory until its next use, as soon as it is no longer on the screen.</summary>
    public static void Unload(PicturePage page)
    {
        if (!page.TryEmpty())
            Leaving.Add(page);
    }

    /// <summary>Takes back an <see cref="Unload"/> that is still due.</summary>
    public static void Keep(PicturePage page) => Leaving.Remove(page);

    /// <summary>Ends each drawn frame.</summary>
    public static void FreeUnseen() => Leaving.RemoveWhere(static page => page.TryEmpty());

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
