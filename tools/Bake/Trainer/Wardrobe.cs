using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using static MonsterFive.Bake.Trainer.Paint;

namespace MonsterFive.Bake.Trainer;

/// <summary>Everything a trainer can wear, and the four trainers of the portraits.</summary>
internal static class Wardrobe
{
    private const string Peach = "#FFD5B2", Brown = "#AD7049", Tan = "#F0BC94", Pale = "#FFDEC4";

    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    public static void Bake(string folder)
    {
        var wearables = Wearables();
        var model = new ModelFile();
        foreach (var wearable in wearables)
            model.Add(wearable);
        Output.Write(Path.Combine(folder, "trainer.glb"), model.ToBytes());
        foreach (var (name, svg) in Faces.Overlays)
            Output.Write(Path.Combine(folder, "Overlays", name + ".png"), new Sheet([Skull.Skin(null, svg)]).Png);
        var description = JsonSerializer.Serialize(new
        {
            wearables = wearables.Select(wearable => new
            {
                wearable.Id,
                layer = wearable.Layer,
                occupiedSlots = wearable.Slots,
                occludedDivisions = wearable.Hides == "" ? null : wearable.Hides,
                overlay = wearable.Overlay,
            }),
            trainers = new[]
            {
                Trainer("FEMALE", 1, "Shirt1", "Trousers1", "Shoes1"),
                Trainer("MALE", 2, "Brown_Body", "Shirt2", "Trousers2", "Socks1", "Shoes2"),
                Trainer("FEMALE", 3, "Tan_Body", "Uniform1", "Socks2", "Shoes3"),
                Trainer("MALE", 4, "Shirt3", "Trousers3", "Shoes4"),
            },
            adult = Proportions(eyes: 1, root: 1, head: 1, hands: 1),
            kid = Proportions(eyes: 1.12, root: 0.74, head: 1.22, hands: 1.1),
        }, Readable);
        Output.Write(Path.Combine(folder, "wardrobe.json"), Encoding.UTF8.GetBytes(description + "\n"));
    }

    private static Wearable[] Wearables() =>
    [
        Clothes.Body("Female_Body", Peach),
        Clothes.Body("Male_Body", Pale),
        Clothes.Body("Brown_Body", Brown),
        Clothes.Body("Tan_Body", Tan),
        Heads.Painter("Head1", Peach),
        Heads.Miller("Head2", Brown),
        Heads.Stargazer("Head3", Tan),
        Heads.Sailor("Head4", Pale),
        Faces.Eyes("Eyes1", "#5A2F2A", "#A8622A", "#FFC648", hasLashes: true),
        Faces.Eyes("Eyes2", "#3A2440", "#7A4428", "#E09A48", hasLashes: false),
        Faces.Eyes("Eyes3", "#3A1C6E", "#8444C8", "#F0A8F4", hasLashes: true),
        Faces.Eyes("Eyes4", "#1E4A5A", "#2E9A7A", "#A8F09A", hasLashes: false),
        Faces.Eyebrows("Eyebrows1", "#8E3236", "M-8 -1Q-8.6 .8 -6.6 1.6Q2 5 9.6 -2Q1 1.8 -6.4 -1.4Z"),
        Faces.Eyebrows("Eyebrows2", "#2E2040", "M-8.4 -.6Q-8.8 1.6 -6.6 2.4Q3 6.6 9.8 -1.8Q2 2.8 -6.6 -1Z"),
        Faces.Eyebrows("Eyebrows3", "#23708E", "M-8.4 1.6Q-8.6 3 -7 3.8Q1 6.2 7.6 1.8Q0 3.8 -7 1.4Z"),
        Faces.Eyebrows("Eyebrows4", "#5E3034", "M-8 0Q-8.8 1.8 -6.8 2.2Q2 2.8 9.4 -2.6Q1 .2 -6.6 -.4Z"),
        new("Mouth1", 1, "HEAD", "HEAD", Faces.Mouths(Faces.Smile, "Mouth")),
        new("Mouth2", 1, "HEAD", "HEAD", Faces.Mouths(Faces.Toothy("M-7 3.4Q0 4.8 7 3.4Q7.4 -7 0 -7Q-7.4 -7 -7 3.4Z"), "Mouth")),
        Clothes.Smock("Shirt1"),
        Clothes.Waistcoat("Shirt2"),
        Clothes.Raincoat("Shirt3"),
        Clothes.Gown("Uniform1"),
        Clothes.Trousers("Trousers1", "#E8BE84", "#FBEED6", hem: 22, width: 9.2f,
            Front(Dots("12 38", 2.3, "#63CFE6") + Dots("8.4 34.6", 1.1, "#63CFE6") + Dots("-9 33", 1.5, "#F4823E"))),
        Clothes.Trousers("Trousers2", "#5A4F94", "#9A84EC", hem: 29, width: 10.2f),
        Clothes.Trousers("Trousers3", "#4A78C8", turnUp: null, hem: 35, width: 9.6f),
        Clothes.Socks("Socks1", "#FFF3DC", "#4FA6E6"),
        Clothes.Socks("Socks2", "#FFF0D8", "#9A84EC"),
        Clothes.Shoes("Shoes1", "#A8643E", trim: null, "#7A4238", shaft: 18),
        Clothes.Shoes("Shoes2", "#F2703C", trim: null, "#FFF3DC", shaft: 11),
        Clothes.Shoes("Shoes3", "#8444C8", trim: null, "#FFD060", shaft: 11, toes: Sparkle(0, 9, 3, "#FFD060")),
        Clothes.Shoes("Shoes4", "#FF7E6B", "#FFE0CC", "#C9475A", shaft: 21),
    ];

    private static object Trainer(string gender, int face, params string[] equippedClothes) => new
    {
        look = new { gender, headId = $"Head{face}", eyesId = $"Eyes{face}", eyebrowsId = $"Eyebrows{face}", hairId = $"Head{face}" },
        outfit = new { equippedClothes },
    };

    private static object Proportions(double eyes, double root, double head, double hands) => new
    {
        boneScales = new[]
        {
            ("Root", root), ("Head", head),
            ("LeftHand", hands), ("RightHand", hands),
            ("LeftFoot", hands), ("RightFoot", hands),
        }
            .Select(pair => new { boneName = pair.Item1, boneScale = pair.Item2 }),
        eyesScale = eyes,
    };
}
