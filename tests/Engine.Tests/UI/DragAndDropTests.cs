/*
 * Plays one whole drag through layout, hit testing and pointer events. The component Lifted leaves
 * an empty slot in the row, moves the card to the root while it follows the pointer, and puts it
 * back where the slot is. The test looks at the positions before, during and after, with a frame
 * in between for the layout to catch up.
 */
using System.Numerics;
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

/// <summary>A card that is lifted out of its row, as team and collection do it: all parts of the toolkit at once.</summary>
public class DragAndDropTests : SceneTest
{
    [Fact]
    public void ALiftedCardLeavesItsSlotOpenAndFindsWhatLiesBelow()
    {
        using var driver = new Driver();
        var card = new UIObject("B", Place.At(0, 0, 100, 100))
        {
            Components = [new Image(), new Lifted(Calls)],
            Children = [Picture("Face", Place.Fill)],
        };
        var row = new UIObject("Row", Place.At(100, 100, 400, 100))
        {
            Components = [new HorizontalLayout { Spacing = 10 }],
            Children = [Picture("A", Place.At(0, 0, 100, 100)), card, Picture("C", Place.At(0, 0, 100, 100))],
        };
        var root = new UIObject("Root", Place.Fill)
        {
            Components = [new Canvas()],
            Children = [row, Picture("Target", Place.At(800, 600, 300, 300))],
        };
        Scenes.Add(root);
        Step();
        // A reaches from 100 to 200, then 10 of spacing, so B begins at 210 and has its centre at
        // 260.
        Assert.Equal(260, card.Position.X, 0.01f);

        driver.Press(new Vector2(260, 930));
        driver.MoveTo(new(950, 330));
        driver.RunFrame();
        Assert.Equal(new Vector3(950, 330, 0), card.Position);
        // C stays at 320 + 50: the slot keeps B's width free in the row.
        Assert.Equal(370, Driver.Find("C")!.Position.X, 0.01f);
        driver.Release();
        driver.RunFrame();
        Assert.Equal("dropped on Target", TakeCalls());
        Assert.Equal((row, 1), (card.Parent, card.SiblingIndex));
        Assert.Equal(new Vector3(260, 930, 0), card.Position);
    }

    private static UIObject Picture(string name, Place place) => new(name, place) { Components = [new Image()] };

    private sealed class Lifted(List<string> calls) : UIComponent, IBeginDragHandler, IDragHandler, IEndDragHandler, IHitFilter
    {
        private readonly UIObject _slot = new("Slot");
        private bool _isLifted;

        /// <summary>
        /// Without this the lifted card, which lies under the pointer, would be hit itself and hide
        /// the target.
        /// </summary>
        public bool IsHit(Vector2 screenPoint) => !_isLifted;

        public void OnBeginDrag(PointerEvent data)
        {
            _isLifted = true;
            _slot.Size = Object.Size;
            _slot.SetParent(Object.Parent);
            // The slot takes the card's index while the card is still in the row, so it stands
            // exactly where the card was.
            _slot.SiblingIndex = Object.SiblingIndex;
            Object.SetParent(Object.Root);
        }

        public void OnDrag(PointerEvent data) => Object.Position = new Vector3(data.Position, 0);

        public void OnEndDrag(PointerEvent data)
        {
            calls.Add("dropped on " + data.HitObject?.Name);
            Object.SetParent(_slot.Parent);
            // Read before the slot is destroyed. The card returns to index 1 and pushes the slot
            // to 2, where its removal no longer shifts the card.
            Object.SiblingIndex = _slot.SiblingIndex;
            _slot.Destroy();
            _isLifted = false;
        }
    }
}
