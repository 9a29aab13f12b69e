using MonsterFive.Bake;

foreach (var ttf in Directory.GetFiles("art/fonts", "*.ttf").Order(StringComparer.Ordinal))
    FontAtlas.Bake(ttf, Path.Combine("Assets/Fonts", Path.GetFileNameWithoutExtension(ttf)));
