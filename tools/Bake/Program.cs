using System.Collections.Concurrent;
using System.Text.Json;
using MonsterFive.Bake;
using MonsterFive.Bake.Trainer;

const string TrainerSource = "tools/Bake/Trainer";

var wanted = args.FirstOrDefault("");
var families = Directory.GetFiles("Assets/Visuals", "*.json").Select(path => JsonDocument.Parse(File.ReadAllText(path))).ToList();
var sources = Directory.GetFiles("art/pictures", "*.svg", SearchOption.AllDirectories)
    .Concat(Directory.GetDirectories("art/monsters"))
    .Concat(Directory.GetFiles("art/fonts", "*.ttf"))
    .Append(TrainerSource)
    .Where(source => source.Contains(wanted))
    .ToList();
if (sources.Count == 0)
{
    Console.Error.WriteLine($"No drawing, monster or font has \"{wanted}\" in its path");
    return 1;
}
var failed = 0;
Parallel.ForEach(Partitioner.Create(sources.AsEnumerable(), EnumerablePartitionerOptions.NoBuffering), source =>
{
    try
    {
        Bake(source);
    }
    catch (Exception exception)
    {
        Console.Error.WriteLine($"{source}: {exception.Message}");
        Interlocked.Increment(ref failed);
    }
});
// The window shows the same monster.
Icon.Bake("Assets/FrontSprites/base_1.png", "src/Desktop/icon.ico");
Spectators.Bake("Assets/FrontSprites/base_{0}.png", "Assets/Art/Places/spectators.png");
return failed == 0 ? 0 : 1;

void Bake(string source)
{
    if (source == TrainerSource)
        Wardrobe.Bake("Assets/Trainer");
    else if (source.EndsWith(".ttf", StringComparison.Ordinal))
        FontAtlas.Bake(source);
    else if (source.EndsWith(".svg", StringComparison.Ordinal))
        BakePicture(source);
    else
        MonsterPictures.Bake(source, families);
}

static void BakePicture(string svg)
{
    using var picture = Drawing.Render(File.ReadAllText(svg));
    Png.Write(picture, Path.Combine("Assets", Path.ChangeExtension(Path.GetRelativePath("art/pictures", svg), ".png")));
}
