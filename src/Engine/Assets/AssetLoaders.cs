namespace MonsterFive.Engine;

/// <summary>The readers that turn files into assets, one for each type. Any other type is deserialized from JSON.</summary>
internal static class AssetLoaders
{
    private static readonly string[] Pictures = [".png", ".jpg"];
    private static readonly string[] Data = [".json"];

    private static readonly Dictionary<Type, (string[] Endings, Func<string, string, object> Read)> ByType = new()
    {
        [typeof(string)] = ([".txt", ".csv", ".json"], (_, path) => Files.ReadText(path)),
        [typeof(Font)] = (Data, (_, path) => Font.FromFile(Path.ChangeExtension(path, null))),
        [typeof(AudioClip)] = ([".ogg"], (_, path) => AudioClip.FromFile(path)),
        [typeof(Texture)] = (Pictures, (_, path) => Texture.FromFile(path, IsMask(path))),
        [typeof(Sprite)] = (Pictures, (address, _) => MakeSprite(Assets.Get<Texture>(address)!)),
    };

    public static bool CanRead(Type type, string path)
    {
        foreach (var ending in ByType.TryGetValue(type, out var loader) ? loader.Endings : Data)
        {
            if (path.EndsWith(ending, StringComparison.Ordinal))
                return true;
        }
        return false;
    }

    public static object Read(Type type, string address, string path) => ByType.TryGetValue(type, out var loader)
        ? loader.Read(address, path)
        : Json.Read(Files.ReadText(path), type) ?? throw new InvalidDataException("it holds nothing");

    private static bool IsMask(string path) => Path.GetFileNameWithoutExtension(path).EndsWith("_mask");

    private static Sprite MakeSprite(Texture texture) => new(texture.Name, texture);
}
