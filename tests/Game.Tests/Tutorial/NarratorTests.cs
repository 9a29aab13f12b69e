/*
 * Follows the narrator through showing, typing, full visibility and hiding, with taps and new
 * messages at awkward moments. The constructor builds him inactive, so a test starts him with a
 * message. Callbacks write into a shared list, whose contents and order show which ran and how
 * often.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.CharacterManager;

namespace MonsterFive.Game.Tests;

public sealed class NarratorTests : UITest
{
    private const string First = "Tutorial1_Wellcome";
    private const string Second = "Tutorial1_GoodChoice";

    private readonly CharacterManager _narrator;
    private readonly List<string> _calls = [];

    public NarratorTests() => Show(Build(NarratorFace.Side.Left, out _narrator).Inactive());

    private RichText Speech => _narrator.Object.FindInChildren("Speech")!.Get<RichText>()!;

    /// <summary>
    /// The expected counts belong to three taps after typing has begun. An automatic callback runs
    /// with the tap that completes the text, the other waits for the second tap, and the third tap
    /// adds nothing.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 1, 1, 1 })]
    [InlineData(false, new[] { 0, 1, 1 })]
    public void TheFirstTapCompletesTheTextAndTheCallbackRunsOnce(bool isAutomatic, int[] callsAfterEachTap)
    {
        Say(First, isAutomatic);
        // This tap comes while he is still appearing and must not skip ahead.
        Player.Tap(Screen.Size / 2);
        Assert.Equal(State.SHOWING, _narrator.currentState);
        Player.WaitUntil(() => _narrator.currentState == State.BUILDING_TEXT, "the typing");

        foreach (var calls in callsAfterEachTap)
        {
            Player.Tap(Screen.Size / 2);
            Assert.Equal(Speech.Text.Length, Speech.VisibleLength);
            Assert.Equal(calls, _calls.Count);
        }
    }

    [Theory]
    [InlineData(1 / 240.0)]
    [InlineData(1 / 15.0)]
    public void TypingTakesTheSameTimeAtAnyFrameRateAndNoneForSpaces(double frameTime)
    {
        _narrator.ShowMessage(First);
        var start = Clock.GameTime;
        // The first letter costs no time and spaces don't count, so a text with 11 other letters
        // takes 10 * 0.02 = 0.2 seconds.
        var expected = (Speech.Text.Count(letter => letter != ' ') - 1) * 0.02;

        while (_narrator.currentState == State.BUILDING_TEXT)
            Step(seconds: frameTime);

        // The end is only noticed after a whole step, hence the extra frame in the upper limit.
        Assert.InRange(Clock.GameTime - start, expected - 0.001, expected + frameTime + 0.001);
    }

    [Theory]
    [InlineData(State.SHOWING)]
    [InlineData(State.BUILDING_TEXT)]
    [InlineData(State.HIDING)]
    public void ANewMessageEndsWhateverWasUnderWay(State state)
    {
        Say(First, isAutomatic: true);
        if (state == State.HIDING)
            _narrator.Hide(() => _calls.Add("hidden"));
        Player.WaitUntil(() => _narrator.currentState == state, $"{state}");

        Say(Second, isAutomatic: true);
        Player.Wait(5);

        // Neither the first message's callback nor that of the interrupted hiding may run.
        Assert.Equal([Second], _calls);
        Assert.Equal(LocalizationManager.GetLocalizedValue(Second), Speech.Text);
        Assert.True(Speech.Object.IsShown);
    }

    [Fact]
    public void HidingCallsEveryCallerBackAndDropsTheMessage()
    {
        // He is still inactive here, so the callback must run within the call.
        _narrator.Hide(() => _calls.Add("at once"));
        Assert.Single(_calls);

        Say(First, isAutomatic: true);
        // Hiding starts before the message's own callback could run, so "Tutorial1_Wellcome" must
        // be missing from the list, while both hiding callbacks arrive in order.
        _narrator.Hide(() => _calls.Add("first"));
        _narrator.Hide(() => _calls.Add("second"));
        Player.Wait(5);

        Assert.Equal(["at once", "first", "second"], _calls);
        Assert.False(_narrator.Object.Active);
    }

    [Fact]
    public void HeLeavesTogetherWithHisBubbleWhoseButtonsNoLongerCount()
    {
        _narrator.DisplayMessageWithOptions(First, 0, null);
        _narrator.CancelButtonClickedEvent.Add(() => _calls.Add("cancel"));
        Player.WaitUntil(() => _narrator.currentState == State.VISIBLE, "the whole text");
        // The position is taken beforehand, so that the tap can still be aimed at the button while
        // he leaves.
        var cancel = Driver.GetMiddle(Driver.Find("Narrator/Cancel")!);

        _narrator.Hide(null);
        Player.Tap(cancel);

        Assert.True(Speech.Object.IsShown);
        Player.Wait(0.3);
        Assert.Empty(_calls);
        // The handler added earlier is still registered, so one tap on the new message's button
        // must give one entry.
        _narrator.DisplayMessageWithOptions(First, 0, null);
        Player.Tap("Narrator/Cancel");
        Assert.Equal(["cancel"], _calls);
    }

    [Fact]
    public void TheArrowThatAskedForTheTapFadesWithHim()
    {
        _narrator.DisplayMessage(First, 0, () => _narrator.Hide(null), autoExecuteCallback: false);
        Player.WaitUntil(() => _narrator.currentState == State.VISIBLE, "the whole text");

        Player.Tap(Screen.Size / 2);

        // Read right after the tap: he is already leaving, but the arrow must still be active to
        // fade with him.
        Assert.Equal((State.HIDING, true), (_narrator.currentState, _narrator.NextButton.Active));
    }

    private void Say(string key, bool isAutomatic) => _narrator.DisplayMessage(key, 0, () => _calls.Add(key), isAutomatic);
}
