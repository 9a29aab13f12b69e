namespace MonsterFive.Engine;

/// <summary>The sets of small pictures that texts may show, by the name in their tag.</summary>
public static class TextSprites
{
    private static readonly Dictionary<string, IReadOnlyList<Sprite>> Sets = [];

    public static void Register(string name, IReadOnlyList<Sprite> sprites) => Sets[name] = sprites;

    internal static Sprite? Find(ReadOnlySpan<char> name, int index) =>
        Sets.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var sprites) && index < sprites.Count ? sprites[index] : null;
}
