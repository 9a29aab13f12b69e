namespace MonsterFive.Engine;

/// <summary>The sets of small pictures that texts may show: folders of assets, by the name in the tag.</summary>
internal static class TextSprites
{
    private static readonly Dictionary<string, IReadOnlyList<Sprite>> Sets = [];

    public static Sprite? Find(string set, int index)
    {
        if (!Sets.TryGetValue(set, out var sprites))
        {
            sprites = Assets.GetAll<Sprite>(set);
            if (sprites.Count > 0)
                Sets.Add(set, sprites);
        }
        return index < sprites.Count ? sprites[index] : null;
    }
}
