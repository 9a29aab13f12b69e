/*
 * Checks how a ScrollView moves its content by position, drag, throw, wheel and slide, and how one
 * of these ends another. The constructor puts content 1000 high into a view 600 high, which leaves
 * 400 to scroll, with a button in a row halfway down. Driver plays the input and runs the frames,
 * and the tests read the outcome from the content's AnchoredPosition.Y. That is 0 at the top and
 * grows as the list scrolls down. Ranges stand where frames and the start of the drag leave the
 * exact value open.
 */
using System.Collections;
using System.Numerics;
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

public class ScrollViewTests : SceneTest
{
    private readonly Driver _driver = new();
    private readonly ScrollView _scroll = new();
    /// <summary>
    /// With the pivot at the upper left, AnchoredPosition.Y is how far the content's top has gone
    /// above the view's.
    /// </summary>
    private readonly UIObject _content = new("Content", Place.At(0, 0, 400, 1000) with { Pivot = new(0, 1) });
    private readonly Button _button = new();

    public ScrollViewTests()
    {
        _button.Click.Add(() => Calls.Add("click"));
        _scroll.Content = _content;
        // A row that begins 500 below the top of the content.
        new UIObject("Row", Place.At(0, 500, 400, 100)) { Components = [new Image(), _button] }.SetParent(_content, keepPlace: false);
        Scenes.Add(new UIObject("root", Place.Fill)
        {
            Components = [new Canvas()],
            Children = [new UIObject("View", Place.At(0, 0, 400, 600))
            {
                Components = [new Image(), new Mask(), _scroll],
                Children = [_content],
            }],
        });
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 400)]
    [InlineData(0.25f, 300)]
    public void ThePositionIsSetAtOnce(float position, float top)
    {
        // 1 is the top and 0 the end: 0.25 gives (1 - 0.25) × 400 = 300. Once the content is
        // shorter than the view there is nothing to scroll, and setting the position leaves it
        // where it is.
        _scroll.VerticalNormalizedPosition = position;
        Assert.Equal(top, _content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(position, _scroll.NormalizedPosition.Y, 0.001f);
        _content.Height = 500;
        _scroll.VerticalNormalizedPosition = 0.5f;
        Assert.Equal(top, _content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void ADragMovesTheContentAndLetsGoOfTheButton()
    {
        // The middle of the row, which at the start spans 480 to 580 on the screen. The other
        // tests grab at 600, just above the button.
        _driver.Press(new(200, 530));
        _driver.MoveTo(new(200, 680));
        // All but what it took to count as a drag.
        Assert.InRange(_content.AnchoredPosition.Y, 135, 150);
        var place = _content.AnchoredPosition.Y;
        // Holding still before letting go takes the speed away, so the content stays instead of
        // gliding on.
        _driver.Wait(0.3);
        _driver.Release();
        _driver.Wait(0.5);
        Assert.Equal(place, _content.AnchoredPosition.Y, 1f);
        Assert.Equal("", TakeCalls());
        _driver.Tap("Row");
        Assert.Equal("click", TakeCalls());
    }

    [Fact]
    public void AThrownContentGlidesOnAndComesBackFromBeyondItsEnd()
    {
        var positions = new List<float>();
        _scroll.ValueChanged.Add(value => positions.Add(value.Y));
        _driver.Drag(new(200, 600), new Vector2(200, 700), seconds: 0.1);
        Assert.InRange(_content.AnchoredPosition.Y, 99, 140);
        _driver.Wait(0.2);
        Assert.InRange(_content.AnchoredPosition.Y, 200, 400);
        // The normalized position falls as the list scrolls down; already being in descending
        // order means that the glide never turned back.
        Assert.Equal([.. positions.OrderDescending()], positions);

        _scroll.VerticalNormalizedPosition = 1;
        _driver.Press(new(200, 600));
        _driver.MoveTo(new(200, 500));
        // Beyond its end the content follows the hand only about half way: 100 down gives some 50.
        Assert.InRange(_content.AnchoredPosition.Y, -60, -40);
        _driver.Release();
        _driver.Wait(1);
        Assert.Equal(0, _content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void AThrowIsAsStrongWhereFramesAreFasterThanTheMouse()
    {
        // The mouse moves once in four frames of 1/240 s, so the frames between see no movement.
        // They must not count as a standstill, or the throw would be lost.
        using var driver = new Driver(static () => Step(frames: 4, seconds: 1 / 240.0));
        driver.Drag(new(200, 600), new Vector2(200, 700), seconds: 0.1);
        driver.Wait(0.2);
        Assert.InRange(_content.AnchoredPosition.Y, 200, 400);
    }

    [Fact]
    public void SettingThePositionStopsAThrownContentThatHasBecomeAsShortAsTheView()
    {
        _driver.Drag(new(200, 600), new Vector2(200, 700), seconds: 0.1);
        _content.Height = 600;
        _content.AnchoredPosition = Vector2.Zero;
        // There is no way left to scroll, yet the speed of the throw has to be dropped, or the
        // next step would move the content.
        _scroll.VerticalNormalizedPosition = 1;
        Step();
        Assert.Equal(0, _content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void TheWheelScrollsWhateverLiesUnderIt()
    {
        // One notch is 120, so two give 240; a hundred would give 12000 and stop at the end, 400.
        // Without content the wheel does nothing and logs nothing.
        _driver.Scroll("Row", -2);
        _driver.Wait(1);
        Assert.Equal(240, _content.AnchoredPosition.Y, 1f);
        _driver.Scroll("View", -100);
        _driver.Wait(1);
        Assert.Equal(400, _content.AnchoredPosition.Y, 0.5f);
        _scroll.Content = null;
        _driver.Scroll("View", -1);
        Assert.Empty(Logged);
    }

    [Fact]
    public void AListThatIsHiddenWhileItIsDraggedScrollsWhenItIsBack()
    {
        _driver.Press(new(200, 600));
        _driver.MoveTo(new(200, 650));
        _scroll.Object.Active = false;
        // Let go while the list is hidden. Were it still held for dragged afterwards, the wheel
        // below would not bring it to 240.
        _driver.Release();
        _scroll.Object.Active = true;
        _scroll.VerticalNormalizedPosition = 1;
        _driver.Scroll("Row", -2);
        _driver.Wait(1);
        Assert.Equal(240, _content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void ASlideEndsAFling()
    {
        _driver.Drag(new(200, 600), new Vector2(200, 700), seconds: 0.1);
        // The throw alone would pass 200 (see above); ending at 100 shows that only the slide
        // still moves the content.
        _scroll.Slide(Move(to: 100));
        _driver.Wait(1);
        Assert.Equal(100, _content.AnchoredPosition.Y, 0.01f);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 120)]
    public void AHandOrTheWheelEndsASlide(bool isWheel, float distance)
    {
        _scroll.Slide(Move(to: 200));
        _driver.Wait(0.1);
        var place = _content.AnchoredPosition.Y;
        if (isWheel)
            _driver.Scroll("View", -1);
        else
            _driver.Press(new(200, 600));
        _driver.Wait(1);
        // A slide that ran on would end at 200, some 180 beyond the place noted. The range of the
        // place shows that it was under way when it was stopped.
        Assert.InRange(_content.AnchoredPosition.Y - place, distance - 1, distance + 20);
        Assert.InRange(place, 1, 60);
    }

    public override void Dispose()
    {
        _driver.Dispose();
        base.Dispose();
    }

    /// <summary>At 200 a second.</summary>
    private IEnumerator Move(float to)
    {
        // The loop stops short of the target, so the last line sets it exactly. Content already at
        // or beyond the target goes there at once, without a frame between.
        for (var y = _content.AnchoredPosition.Y; y < to; y += 200 * Clock.FrameTime)
        {
            _content.AnchoredPosition = new(0, y);
            yield return null;
        }

        _content.AnchoredPosition = new(0, to);
    }
}
