/*
 * Checks tweens frame by frame: a test starts them on a scene object, steps the clock by chosen
 * seconds and compares the values handed to the step callback. Note puts those values into Calls,
 * where the callbacks for a run's end and for completion add their own words, so one string shows
 * both values and order. A value is the time passed divided by the duration, and nothing moves
 * until Step runs a frame.
 */
using System.Globalization;
using System.Numerics;

namespace MonsterFive.Engine.Tests.Motion;

public class TweenTests : SceneTest
{
    private readonly SceneObject _item;

    public TweenTests() => _item = Scenes.Add(new SceneObject());

    /// <summary>
    /// The number counts whole runs: 2 gives two runs and one "done", while -1 goes on without end,
    /// so six frames of half a second show three runs. PingPong plays its second run backwards,
    /// through 0.5 to 0.
    /// </summary>
    [Theory]
    [InlineData(1, false, "0.5 1 each done")]
    [InlineData(2, false, "0.5 1 each 0.5 1 each done")]
    [InlineData(2, true, "0.5 1 each 0.5 0 each done")]
    [InlineData(-1, false, "0.5 1 each 0.5 1 each 0.5 1 each")]
    public void EachRunEndsExactlyAndThenCallsBack(int times, bool leadsBack, string expected)
    {
        var tween = _item.Tween(1, Note).Then(() => Calls.Add("done"));
        _ = leadsBack ? tween.PingPong(times, () => Calls.Add("each")) : tween.Repeat(times, () => Calls.Add("each"));
        Step(6, 0.5);
        Assert.Equal(expected, TakeCalls());
    }

    [Fact]
    public void BeginsAtZeroInTheFrameThatStartsIt()
    {
        // The start hook runs inside a frame, so a tween made there shows 0 in that frame. One
        // made between frames shows its first frame's time at once.
        Scenes.Add(new SceneObject { Components = [new Probe("a", []) { On = hook => { if (hook == "start") _item.Tween(1, Note); } }] });
        Step(2, 0.25);
        Assert.Equal("0 0.25", TakeCalls());
    }

    [Fact]
    public void ShortenedBelowWhatHasPassedItEndsAtTheNextUpdate()
    {
        var tween = _item.Tween(8, Note).Repeat(2).Then(() => Calls.Add("done"));
        Step(2, 1);
        tween.Duration = 0.5f;
        Assert.Equal("0.125 0.25", TakeCalls());
        Step(1, 0.1);
        Assert.Equal("1", TakeCalls());
        // The 0.1 s of the step that ended the first run counts for the second, which goes on at
        // (0.1 + 0.1) / 0.5 = 0.4. The excess from before the shortening is dropped.
        Step(4, 0.1);
        Assert.Equal("0.4 0.6 0.8 1 done", TakeCalls());
    }

    [Fact]
    public void EndsWithItsObjectWithoutCompleting()
    {
        _item.Tween(1, Note).Then(() => Calls.Add("done"));
        // An inactive object's tween still runs; only destroying the object stops it, and then
        // without "done".
        _item.Active = false;
        Step(1, 0.5);
        Assert.Equal("0.5", TakeCalls());
        _item.Destroy();
        Step(2, 0.5);
        Assert.Equal("", TakeCalls());
    }

    [Fact]
    public void KeyCountsForOneObjectAndTheNewerTweenWins()
    {
        _item.Tween(1, _ => Calls.Add("old"), key: "HP");
        _item.Tween(1, _ => Calls.Add("new"), key: "HP");
        Scenes.Add(new SceneObject()).Tween(1, _ => Calls.Add("other"), key: "HP");
        Step();
        Assert.Equal("new other", TakeCalls());
    }

    [Fact]
    public void CancelledInItsOwnStepItNeitherRepeatsNorCompletes()
    {
        Tween tween = null!;
        tween = _item.Tween(1, _ => tween.Cancel()).Repeat(1, () => Calls.Add("each")).Then(() => Calls.Add("done"));
        _item.Tween(1, Note);
        // One step covers the whole duration, so the cancel comes in the very step that would have
        // ended the run.
        Step(1, 1);
        Assert.Equal("1", TakeCalls());
    }

    [Fact]
    public void ErrorInAStepDoesNotKeepItFromCompleting()
    {
        _item.Tween(1, _ => throw new InvalidOperationException("step")).Then(() => Calls.Add("done"));
        Step(1, 1);
        Assert.Equal("done", TakeCalls());
        Assert.Equal(["InvalidOperationException: step"], Logged);
    }

    [Fact]
    public void MovesScalesAndFadesWhatItIsGiven()
    {
        var image = new Image();
        var card = new UIObject("card", Place.Centre(10, 10)) { Components = [image] };
        Scenes.Add(card);
        card.MoveXTo(card.LocalPosition.X + 100, 1, Ease.InOutExpo);
        card.ScaleTo(3, 1).Then(() => card.FadeTo(0, 1));
        Step(1, 0.5);
        Assert.Equal((50f, new Vector3(2), 1f), (card.AnchoredPosition.X, card.LocalScale, image.Color.A));
        // The scaling ends in the first of these frames and starts the fade, which has only the
        // second frame to get from 1 to 0.5.
        Step(2, 0.5);
        Assert.Equal((100f, new Vector3(3), 0.5f), (card.AnchoredPosition.X, card.LocalScale, image.Color.A));
    }

    private void Note(float value) => Calls.Add(MathF.Round(value, 3).ToString(CultureInfo.InvariantCulture));
}
