using System.Numerics;
using static MonsterFive.Bake.Trainer.Forms;
using static MonsterFive.Bake.Trainer.Paint;
using static MonsterFive.Bake.Trainer.Skull;

namespace MonsterFive.Bake.Trainer;

/// <summary>A head is skin, ears, mouth and hair, with all that is worn on them.</summary>
internal static class Heads
{
    /// <summary>Orange hair in a bun, with a brush through it.</summary>
    public static Wearable Painter(string id, string skin)
    {
        const string Orange = "#F4823E", Light = "#FFB267";
        const string Hairline = """
            -180 -48, -140 -44, -112 -26, -103 2, -88 4, -82 -16, -69 -42!, -60 -14,
            -58 10, -51 28, -38 42!, -35 31, -29 21!, -15 28, -9 42!,
            12 31, 42 22, 61 5, 74 -22!, 85 2, 103 2, 112 -26, 140 -44, 180 -48
            """;
        var freckles = Dots("-28 -19, -23.5 -21.6, -19.4 -20, 19.8 -20.2, 24 -21.4, 28 -18.6", 1, "#D9805F");
        var bun = At(-126, 47, 15);
        Shape[] brush =
        [
            Tube("0 -27 0 2.6, 0 0 0 2.7, 0 26 0 2.7").Painted(Piece.Handle, "#E8BE84"),
            Spun("0 23, 5.4 25.4, 7.2 31, 4.8 38, 0 46", columns: 16).Painted(Piece.Bristles, "#63CFE6"),
        ];
        return Head(id, skin, Faces.Complexion("#F4766E", "#B4584C") + freckles, Faces.Toothy(Faces.Grin),
        [
            Hair(Hairline, (_, rise) => 4.5f + 5 * Ramp(-15, 40, rise)).Painted(Piece.Hair, Orange,
                Gleams(Light, 4.6f, "0 52, 20 47, 42 37", "-68 34, -64 45, -56 54"),
                Gleams("#CB5639", 2, "12 40, 40 31, 60 15"),
                Strands(Ink, 1.9f, "-9 41, -9 50, -14 62", "-57 14, -68 22, -76 36", "-86 6, -100 16, -110 30", "72 -4, 73 12, 67 26",
                    "130 -30, 140 0, 165 25", "175 -38, 182 -10, 200 16", "-135 -32, -132 -10, -135 12", "105 20, 125 42, 165 54")),
            Ball(19, 17, 19)
                .Painted(Piece.Bun, Orange, Where(Ink, spot => Ribs(spot.Around * 7 + spot.Along, 15, Ramp(0.34f, 0.46f, spot.Along))))
                .Placed(bun, pitch: -30, roll: 36),
            .. brush.Select(shape => shape.Placed(bun + new Vector3(2, 5, 4), yaw: -10, roll: -60)),
        ]);
    }

    /// <summary>Dark curls.</summary>
    public static Wearable Miller(string id, string skin)
    {
        const int Count = 84;
        const string Hairline = """
            -180 -44, -160 -46, -140 -40, -122 -30, -108 -12, -100 4, -86 4, -74 -8!,
            -66 8, -60 22!, -48 25, -39 35!, -25 32, -12 38!, 1 33.5, 14 38!,
            27 32, 39 35!, 48 25, 60 22!, 66 8, 74 -8!, 86 4, 100 4, 108 -12, 122 -30, 140 -40, 160 -46, 180 -44
            """;
        Vector3[] curls = [.. Enumerable.Range(0, Count).Select(i => Outwards(At(i * 137.508f + 57, RiseOf(1 - (i + 0.5f) * 2 / Count))))];
        return Head(id, skin, Faces.Complexion("#E2584C", "#5E3236"), Faces.Toothy(Faces.Laugh),
        [
            Hair(Hairline, Thickness, rows: 28).Painted(Piece.Hair, "#5A4264",
                Gleams("#82628C", 4, "-72 26, -62 40, -44 52"),
                Strokes("#2E2040", 1.6f, 0.7f, curls.Where(IsClearOfFace).Select(Curl))),
        ]);

        float Thickness(float bearing, float rise)
        {
            var nearest = curls.Min(curl => Vector3.DistanceSquared(curl, Outwards(At(bearing, rise))));
            return 3.5f + 8 * Ramp(-20, 55, rise) + MathF.Max(5.8f - nearest * 90, 0);
        }

        static bool IsClearOfFace(Vector3 way) => way.Y > float.Lerp(0.62f, -0.5f, Ramp(45, 125, MathF.Abs(Bearing(way))));

        static Vector3[] Curl(Vector3 way)
        {
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
            var up = Vector3.Cross(way, side);
            return Enumerable.Range(0, 10)
                .Select(i => Skeleton.FaceCentre + way * 42 + 3.4f * (side * Sin(i * 25 - 105) + up * Cos(i * 25 - 105)))
                .ToArray();
        }
    }

    /// <summary>Long teal hair with two sprouts, and round glasses.</summary>
    public static Wearable Stargazer(string id, string skin)
    {
        const string Teal = "#62D2C8", Deep = "#2F9CB0";
        const string Hairline = """
            -180 -40, -140 -38, -112 -24, -102 2, -86 3, -72 0, -56 14, -34 25,
            -14 32, 2 46!, 16 33, 36 25, 56 12, 69 -8, 76 -40!, 86 0, 102 2,
            112 -24, 140 -38, 180 -40
            """;
        Shape[] glasses =
        [
            .. Both(side =>
            [
                Ring(12.6f, 1.85f, 1.2f, depth: 1.09f)
                    .Placed(default, pitch: 90)
                    .Bent(point => OnFace(side * 15.6f + point.X, point.Y - 6, 1.5f + point.Z)),
                Tube([.. new[] { 47, 66, 86 }.Select(bearing => new Knot(new(At(side * bearing, -6, 1.2f), 1.7f)))], facing: Upwards),
            ]),
            Tube([new(new(OnFace(-3, -4, 1.4f), 1.8f)), new(new(OnFace(3, -4, 1.4f), 1.8f))]),
        ];
        return Head(id, skin, Faces.Complexion("#E8605C", "#A05A5E"), Faces.Smile,
        [
            Hair(Hairline, (_, rise) => 5 + 4 * Ramp(-20, 40, rise)).Painted(Piece.Hair, Teal,
                Gleams("#B4F6EA", 4.6f, "-66 28, -50 45, -24 56"),
                Strands(Deep, 1.7f, "24 52, 44 42, 58 29", "58 20, 71 4, 76 -14", "-24 39, -46 28, -62 15", "120 40, 126 10, 128 -20",
                    "-120 40, -126 10, -128 -20", "160 50, 163 20, 164 -16", "-160 50, -163 20, -164 -16"),
                Strands(Ink, 1.9f, "2 46, 2 56, 4 70")),
            Mane(-90).Painted(Piece.LongHair, Deep) with { Facing = _ => Vector3.UnitZ },
            Mane(90).Painted(Piece.Hair, Teal, Where(Deep, spot => Ribs((spot.At.X + 60) / 30, 30, Ramp(122, 100, spot.At.Y)))),
            Tube("-2 180 6 2.7, -6 192 7 2.9, -14 196 7 2.9, -20 190 7 2.6").Painted(Piece.Sprout.Of(-1), Teal),
            Tube("3 180 6 2.7, 7 190 7 2.9, 14 193 7 2.9, 21 190 7 2.6").Painted(Piece.Sprout.Of(1), Teal),
            .. glasses.Select(shape => shape.Painted(Piece.Glasses, "#FFD060") with { Facing = _ => Vector3.UnitZ }),
        ]);

        // Its inner or its outer half.
        static Shape Mane(float from) =>
            Spun("0 176, 24 168, 39 146, 44 122, 47 102, 45 86, 36 75, 20 72, 0 76", 0.52f, 28, 4, from, from + 180)
            .Bent(point => point + new Vector3(0, -4 * Ramp(92, 70, point.Y) * Cos(point.X * 12), -14 - 8 * Ramp(160, 110, point.Y))) with
            {
                Bones = point => new("Head", "Hair", Ramp(135, 90, point.Y)),
                Facing = point => Outwards(point with { Y = MathF.Max(point.Y, 140 - 30 * Ramp(105, 70, point.Y)) }),
                PixelsPerCentimetre = 3,
            };
    }

    /// <summary>A yellow storm hat with a rope and a starfish, over brown hair.</summary>
    public static Wearable Sailor(string id, string skin)
    {
        const string Yellow = "#FFCF45";
        const string Hairline = """
            -180 -46, -160 -52, -146 -42!, -128 -42, -110 -22, -101 2, -86 3, -74 -14!,
            -65 10, -56 27!, -43 22, -30 31!, -16 24, -2 32!, 12 24.5,
            26 32!, 40 23, 56 27!, 65 10, 74 -14!, 86 3, 101 2, 110 -22, 128 -42, 146 -42!, 160 -52, 180 -46
            """;
        Shape[] hat =
        [
            Spun("0 36, 16 34, 30 24, 37 8, 38 0", columns: 40)
                .Painted(Piece.Hat, Yellow, Front("<path d='M-29 16Q-25 28 -9 31Q-20 25 -29 16Z' fill='#FFE78C'/>")),
            Spun("33 4, 44 4, 54 3, 58 -.6, 55 -5", columns: 56).Bent(Brim).Painted(Piece.Brim, Yellow),
            Spun("55 -5, 48 -4, 30 -3", columns: 56, steps: 2).Bent(Brim).Painted(Piece.UnderBrim, "#EE9A36")
                with { Facing = _ => Vector3.UnitZ },
            Ring(37, 3, 4.6f).Placed(new(0, 7, 0))
                .Painted(Piece.Rope, "#F4E2BE", Where("#C39A6E", spot => Ribs(spot.Along * 28 + spot.Around * 1.6f, 8.5f, 0.8f))),
            Pad(Star(5, 14, 7), 3)
                .Painted(Piece.Badge, "#FF7E6B", Front(Dots("0 0, 0 5, 4.8 1.5, 2.9 -4, -2.9 -4, -4.8 1.5", 0.9, "#FFE0CC")))
                .Placed(new(-27, 7, 36), pitch: -22, yaw: -36, roll: 14),
        ];
        return Head(id, skin, Faces.Complexion("#F4766E", "#C2695C"), Faces.Smile,
        [
            Hair(Hairline, (_, rise) => 4.5f * Ramp(75, 45, rise), rows: 8).Painted(Piece.Hair, "#A8643E",
                Strands("#7A4238", 1.7f, "146 -40, 144 -25, 146 -10", "-146 -40, -144 -25, -146 -10", "180 -44, 180 -30, 178 -14")),
            .. hat.Select(shape => shape.Placed(new(-1, 162, -3), pitch: -17, roll: 5)),
        ]);

        // It hangs lower behind and on the right.
        static Vector3 Brim(Vector3 point)
        {
            var outside = MathF.Max((point with { Y = 0 }).Length() - 36, 0);
            var bearing = Bearing(point);
            var slope = float.Lerp(-0.5f, -0.8f, Ramp(35, 130, MathF.Abs(bearing))) + 0.36f * Sin(bearing) + 0.05f * Sin(bearing * 5);
            return point + outside * (Vector3.UnitY * slope - Vector3.Normalize(point with { Y = 0 }) * 0.12f);
        }
    }

    private static Wearable Head(string id, string skin, string face, string mouth, Shape[] hair) => new(id, 0, "HEAD", "",
    [
        Skin(skin, face),
        .. Both(side => [Ear(side, skin)])
            .Concat(hair)
            .Select(shape => shape with { Node = "Hairdo", Bones = shape.Bones ?? Skeleton.Only("Head") }),
        .. Faces.Mouths(mouth, "HEAD"),
    ]);

    private static Shape Ear(int side, string skin)
    {
        var fold = Shade(Shade(Colour(skin)));
        var curl = Front($"<g transform='scale({-side} 1)'>{Line("M1.6 3.6C-3.6 5 -3.6 -2.6 .6 -2.6", 1.5)}</g>");
        return Ball(8.4f, 10.6f, 4)
            .Painted(Piece.Ear, skin, spot => fold * curl(spot).W)
            .Placed(At(side * 91, -15, 3), yaw: side * 38, roll: side * -10);
    }
}
