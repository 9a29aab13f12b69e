/*
 * Draws the same page of cards in two ways, so that the engine can be compared with bare Raylib.
 * The constructor prepares both: a tree of UI objects, added to the scenes, and an array of boxes
 * and meshes for BarePage. Build draws the tree into a DrawList, DrawBare goes through the array.
 * Both take their layout from GetPlace and their labels from GetText, so a change to the measures
 * in MakeCard needs its match in MakeBareCard. The cards stand still, whatever the time.
 */
using System.Numerics;
using MonsterFive.Engine;
using Raylib_cs;
using Color = MonsterFive.Engine.Color;
using Font = MonsterFive.Engine.Font;
using Image = MonsterFive.Engine.Image;
using Mesh = MonsterFive.Engine.Mesh;

namespace MonsterFive.Workshop;

/// <summary>A page full of cards, each a box, a picture and a text with an outline.</summary>
internal sealed class PageScene : IDrawnScene, IDisposable
{
    private const int Columns = 10;
    private const int Width = 180;
    private const int Height = 100;
    private const int TextSize = 28;

    private static readonly BoxStyle Card = new()
    {
        Radius = 24,
        Border = 5,
        BorderColor = Color.Hex("2A2348"),
        Top = Color.Hex("FFC352"),
        Bottom = Color.Hex("FF9F1C"),
        GradientEnd = 0.62f,
        Lip = 9,
        LipColor = Color.Hex("D46A05"),
        Shine = 4,
        ShineColor = Color.Hex("FFFFFF8C"),
        Drop = 7,
        DropColor = Color.Hex("14112B59"),
    };

    private readonly Font _font = Font.FromFile(Files.FullPath("Assets/Fonts/LilitaOne"));
    private readonly (Rect Box, Mesh Icon, Mesh Text)[] _cards;
    private readonly Sprite _icon;
    private readonly BarePage _bare;
    private readonly UIObject _page;

    public PageScene(int count)
    {
        var picture = new Picture(128, 128);
        // Sets every byte to 200, alpha included, so the icon is an even, slightly translucent
        // grey that has to be blended.
        picture.Pixels.AsSpan().Fill(200);
        _icon = new("Icon", new Texture("Icon", picture));
        // Made before the font's texture is copied in the next statement, so that copy is taken
        // after the texts have been laid out.
        _cards = [.. Enumerable.Range(0, count).Select(MakeBareCard)];
        _bare = new(Card, BarePicture.Load(picture), BarePicture.Load(_font.Texture.GetPicture(), isField: true));
        _page = new("Page", Place.Fill) { Components = [new Canvas()], Children = [.. Enumerable.Range(0, count).Select(MakeCard)] };
        Scenes.Add(_page);
        Frame.Step(0);
    }

    /// <summary>
    /// A card counts as three elements, its box, icon and text: 100 cards give "page of 300
    /// elements".
    /// </summary>
    public string Name => $"page of {_cards.Length * 3} elements";

    public void Build(DrawList list, float time)
    {
        list.Begin(View.Canvas);
        Canvases.Draw(list);
    }

    public void DrawBare(float time)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        // The blend mode holds for the whole loop, so boxes, icons and texts are blended alike.
        // Within a card the order matters: the box comes first, or it would cover the other two.
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        foreach (var (box, icon, text) in _cards)
        {
            _bare.DrawBox(box);
            _bare.DrawIcon(icon);
            _bare.DrawText(text);
        }
        Raylib.EndBlendMode();
        // Submits what Raylib has batched, so that this work falls within the call. The frame is
        // still open afterwards: EndDrawing is left to the caller.
        Rlgl.DrawRenderBatchActive();
    }

    public void Dispose() => _page.Destroy();

    /// <summary>
    /// Counts y upwards from the bottom edge. Card 13 is in column 3 of row 1: x = 20 + 3 * 188 =
    /// 584, y = 20 + 1 * 106 = 126, with a size of 180 by 92.
    /// </summary>
    private static Rect GetPlace(int i) => new(20 + i % Columns * (Width + 8), 20 + i / Columns * (Height + 6), Width, Height - 8);

    private UIObject MakeCard(int i)
    {
        var place = GetPlace(i);
        // Place.At counts from the top, so the upper edge of the rectangle is turned into a
        // distance from the top of the screen.
        return new("Card", Place.At(place.X, Screen.Height - place.Max.Y, place.Width, place.Height))
        {
            Components = [new Box(Card)],
            Children =
            [
                new UIObject("Icon", Place.At(7, 7, 56, 56)) { Components = [new Image { Sprite = _icon }] },
                new UIObject("Text", Place.At(67, 0, 100, 76))
                {
                    Components =
                    [
                        new RichText
                        {
                            Font = _font,
                            Text = GetText(i),
                            FontSize = TextSize,
                            Outline = 0.1f,
                            OutlineColor = Card.BorderColor,
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>The same card as quads for bare Raylib.</summary>
    private (Rect, Mesh, Mesh) MakeBareCard(int i)
    {
        var box = GetPlace(i);
        var icon = new Mesh();
        var text = new Mesh();
        // The icon is 12 from the left and 92 - 24 - 56 = 12 from the top of the box: the 7 of
        // MakeCard plus the border of 5. The text's 72 is 67 + 5 in the same way.
        icon.AddQuad(new(box.X + 12, box.Y + 24, 56, 56), Rect.Unit, Color32.White);
        var pen = box.Min + new Vector2(72, 40);
        // The outline goes into the mesh before the white fill, so the fill lies on top. Its width
        // of 2.8 matches the Outline of 0.1 in MakeCard.
        _font.AddText(text, GetText(i), pen, TextSize, Card.BorderColor, TextSize * 0.1f);
        _font.AddText(text, GetText(i), pen, TextSize, Color32.White);
        return (box, icon, text);
    }

    private static string GetText(int i) => $"Card {i}";
}
