/*
 * Lays out reward cards in centred rows and fits the paper around them. Build makes the tree with
 * an empty paper of size 0; then Clear removes old cards, and AddPicture or AddMonster adds one
 * card per reward. Both go through Add, which arranges all cards anew, so the sheet is in order
 * after each call.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>All rewards of a chest on one sheet of paper, in one or two centred rows. The paper is as large as they need.</summary>
public sealed class RewardSummaryFace : UIComponent
{
    /// <summary>More cards begin a second row.</summary>
    private const int SingleRow = 4;

    /// <summary>
    /// Two rows of six, for which the paper becomes 6 * 291 - 24 + 72 = 1794 wide.
    /// </summary>
    private const int Capacity = 12;
    private const float Gap = 24;
    private const float Padding = 36;
    private const float CardWidth = 267;
    private const float CardHeight = 254;

    /// <summary>
    /// Centred, so the positions set in Arrange count from the middle of the sheet.
    /// </summary>
    private static readonly Place CardPlace = Place.Centre(CardWidth, CardHeight);

    private UIObject _paper;
    private UIObject _cards;

    /// <param name="collect">For a click on the button or anywhere else.</param>
    public static UIObject Build(out RewardSummaryFace face, Action collect)
    {
        face = new();
        var trigger = new EventTrigger();
        trigger.Add(PointerEventKind.Click, _ => collect());
        face._cards = new("Cards", Place.Fill) { Components = [new EnterInTurn()] };
        return new("Summary", Place.Fill)
        {
            Components = [new HitArea(), trigger, face, new GroupFader(), new ClipPlayer(Motions.PopupOpen) { PlaysOnActivation = true }],
            Children =
            [
                Widgets.Heading("UIChestOpenWindow_summary", Place.At(460, 50, 1000, 130), 96, Color.White, Alignment.Middle,
                    outlined: true),
                face._paper = Widgets.Shape(Boxes.Panel with { Radius = 40 }, Place.Centre(0, 24, 0, 0), face._cards)
                    .Named(Motions.PopupBody),
                Widgets.Button("UIChestOpenWindow_collect", Place.At(710, 874, 500, 146), collect, ButtonStyle.Big, size: 68)
                    .Named("Collect"),
            ],
        };
    }

    public void Clear()
    {
        // Loops over a copy, because destroying a card can change the list of children. The paper
        // keeps its size until the next card is added.
        foreach (var card in _cards.Children.ToArray())
            card.Destroy();
    }

    public void AddPicture(Sprite? sprite, string text)
    {
        Add(LootFace.Build(Caption.Plain(text), CardPlace, out var picture));
        picture.Sprite = sprite;
    }

    /// <summary>
    /// The head comes back even if its card found no room, so the caller can fill it in either
    /// case.
    /// </summary>
    public HeadFace AddMonster(string text)
    {
        Add(LootFace.BuildForMonster(Caption.Plain(text), CardPlace, out var head));
        return head;
    }

    /// <summary>
    /// There is one gap fewer than cards: 4 cards of 267 take 4 * 291 - 24 = 1140.
    /// </summary>
    private static float GetLength(int cards, float cardLength) => cards * (cardLength + Gap) - Gap;

    /// <summary>A card for which there is no room is left out.</summary>
    private void Add(UIObject card)
    {
        if (_cards.Children.Count == Capacity)
            return;
        card.SetParent(_cards, keepPlace: false);
        Arrange();
    }

    private void Arrange()
    {
        var count = _cards.Children.Count;
        var rows = count > SingleRow ? 2 : 1;
        // Rounds up, so the first row gets the odd card: 5 cards make 3 columns, with 3 cards
        // above and 2 below.
        var columns = (count + rows - 1) / rows;
        _paper.Size = new(GetLength(columns, CardWidth) + 2 * Padding, GetLength(rows, CardHeight) + 2 * Padding + Boxes.Panel.Lip);
        for (var i = 0; i < count; i++)
        {
            var row = i / columns;
            var cardsInRow = Math.Min(columns, count - row * columns);
            // Centres each row by its own number of cards. Of 5 cards, the upper row stands at
            // -291, 0 and 291, the lower one at -145.5 and 145.5.
            var x = (i % columns - (cardsInRow - 1) / 2f) * (CardWidth + Gap);
            // Two rows lie 139 above and below the middle. Half the lip is added because the
            // paper's height includes the lip, which the cards should not cover.
            var y = ((rows - 1) / 2f - row) * (CardHeight + Gap) + Boxes.Panel.Lip / 2;
            ((UIObject)_cards.Children[i]).AnchoredPosition = new(x, y);
        }
    }
}
