/*
 * Drives bars, a coin counter and a notification badge through time and checks what they show. A
 * test builds a widget with a Build method that also hands back the component to drive, shows it,
 * changes a value, and lets time pass with Player.Wait or Step before reading the label, trail or
 * scale. Most expected numbers belong to a moment within a delay or a count, so changing a wait
 * changes what must be expected.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class BarAndCounterTests : UITest
{
    [Fact]
    public void AHeavyLossWaitsThenShrinksAndAFurtherHitExtendsIt()
    {
        Show(BarFace.Build(Place.At(0, 0, 408, 48), out var bar, hasTrail: true));
        var marker = bar.Object.Get<UIBarDamageMarker>()!;
        // Damage reported before Enable leaves no trail.
        marker.OnDamage(0.9f, 0.8f);
        Assert.Equal(0, bar.TrailEnd);

        marker.Enable();
        marker.OnDamage(0.8f, 0.3f);
        // After 0.35 s the trail still rests at the old 0.8; after 0.9 s it is halfway to the new
        // value: (0.8 + 0.3) / 2 = 0.55.
        Player.Wait(0.35);
        Assert.Equal(0.8f, bar.TrailEnd);
        Player.Wait(0.55);
        Assert.Equal(0.55f, bar.TrailEnd, 0.02);
        // The small loss holds the trail near 0.55 for now, and the gain right after it does not
        // remove the trail.
        marker.OnDamage(0.3f, 0.25f);
        marker.OnDamage(0.25f, 0.4f);
        Step();
        Assert.Equal(0.54f, bar.TrailEnd, 0.02);
        Player.Wait(0.6);
        Assert.Equal(0, bar.TrailEnd);
    }

    [Fact]
    public void ABarCountsOnWhileItsPartsAreHidden()
    {
        Show(CandyBarFace.Build(Place.At(0, 0, 400, 40), out var bar));
        bar.Initialize(3, 10);
        bar.HideIcons();
        bar.AddValue(2, 0.1f, 0);
        Player.Wait(0.3);
        Assert.True(bar.Face.IsHidden);

        // The count went on while hidden, so 3 + 2 shows at once, without a step in between.
        bar.ShowIcons();
        Assert.Equal(("5/10", false), (bar.Face.Bar.Label.Text, bar.Face.IsHidden));
    }

    [Theory]
    [InlineData(3, 7, "10/10", true)]
    [InlineData(3, 6, "9/10", false)]
    [InlineData(10, -4, "6/10", false)]
    [InlineData(3, -9, "0/10", false)]
    public void ABarCountsToItsExactValueAndSoundsWhenItFills(int from, int amount, string label, bool isFull)
    {
        Show(CandyBarFace.Build(Place.At(0, 0, 400, 40), out var bar).Inactive());
        bar.Initialize(from, 10, enableTickSound: false, enableCompletionSound: true);
        bar.AddValue(amount, 0.31f, 0.2f);
        Player.Wait(0.15);
        // The first change is still in its 0.2 s delay here. This 100 leaves no mark on the
        // result: 3 + 6 still ends at 9/10.
        bar.AddValue(100, 0.1f, 0);
        Assert.Equal(($"{from}/10", false), (bar.Face.Bar.Label.Text, IsSounding));
        Player.Wait(0.5);
        Assert.Equal((label, isFull, isFull), (bar.Face.Bar.Label.Text, bar.Face.IsFull, IsSounding));
        Assert.Equal(Vector3.One, bar.Object.LocalScale);
    }

    [Fact]
    public void AFixedTextShowsWithoutAChangeOfValue()
    {
        Show(CandyBarFace.Build(Place.At(0, 0, 400, 40), out var bar));
        bar.SetText("MAX");
        Step();
        Assert.Equal("MAX", bar.Face.Bar.Label.Text);
        // An empty text gives the label back to the value, which is 0/1 without Initialize.
        bar.SetText("");
        Assert.Equal("0/1", bar.Face.Bar.Label.Text);
    }

    [Theory]
    [InlineData(1, "991")]
    [InlineData(3, "991 992 993")]
    [InlineData(25, "992 994 996 998 1000 1002 1004 1006 1008 1015")]
    public void ACounterTicksUpOnceItsCoinsArrive(int amount, string expected)
    {
        var coins = UIParticlesToTarget.Build("gold");
        Show(CounterFace.Build("gold", Place.At(1600, 20, 270, 64), out var counter), coins);
        UIClientOffline.PlayAddCurrencyFX(
            990, amount, coins.Get<ParticleSystem>()!, counter, new(100, 100, 0), counter.Icon.Position, "GoldAdded");
        Player.Wait(0.4);
        Assert.Equal(990, counter.Shown);

        var values = new SortedSet<int>();
        // Add stands first so that the shown value is recorded on every check, even while the
        // coins are active. The wait ends at a new value once they are gone.
        Player.WaitUntil(() => values.Add(counter.Shown) && !coins.Active, "the last tick");
        // For 25 coins, nine ticks of 25 / 10 = 2 lead to 1008 and the tenth adds the remaining 7.
        Assert.Equal("990 " + expected, string.Join(' ', values));
        Assert.Equal(1, counter.Object.LocalScale.X, 0.001);
    }

    [Fact]
    public void ABadgeShowsTheSumOfItsChannelsAndHidesAtZero()
    {
        var badge = UINotificationCounter.Build(Place.At(0, 0, 50, 50), out var counter);
        Show(badge);
        Assert.False(badge.Active);
        counter.OnNotificationAmountChanged("news", 9);
        // A later amount replaces the earlier one of its channel: 2 + 3 = 5, not 14.
        counter.OnNotificationAmountChanged("news", 2);
        counter.OnNotificationAmountChanged("gifts", 3);
        Assert.Equal("5", badge.GetInChildren<RichText>()!.Text);
    }
}
