/*
 * Compares the two ways to pay: Buy takes the money once the purchase is granted, BuyAhead takes
 * it before asking and returns it after a refusal. Each works on its own currency, so one test can
 * set both side by side.
 */
namespace MonsterFive.Game.Tests;

public class PurseTests : ClientTest
{
    [Theory]
    [InlineData(300, true, 200)]
    [InlineData(300, false, 500)]
    [InlineData(501, true, 500)]
    public void MoneyLeavesOnlyForWhatIsGranted(int price, bool isGranted, int left)
    {
        Launch();
        User.Gold = User.Gems = 500;
        var whileAsked = new List<int>();

        Purse.Buy(Currencies.Gold, price, answer => { whileAsked.Add(User.Gold); answer(isGranted); }, _ => { });
        Purse.BuyAhead(Currencies.Gems, price, answer => { whileAsked.Add(User.Gems); answer(isGranted); }, _ => { });

        Assert.Equal((left, left), (User.Gold, User.Gems));
        // At a price of 300, Buy asks with 500 still there and BuyAhead with 200 left. At 501
        // neither asks at all.
        Assert.Equal(price > 500 ? [] : [500, 200], whileAsked);
    }

    [Fact]
    public void WhoOwesMoneyStillGetsWhatIsFree()
    {
        Launch();
        User.Gold = User.Gems = -20;
        var bought = new List<bool>();

        foreach (var price in new[] { 0, 1 })
        {
            Purse.Buy(Currencies.Gold, price, answer => answer(true), bought.Add);
            Purse.BuyAhead(Currencies.Gems, price, answer => answer(true), bought.Add);
        }

        // Both ways succeed at a price of 0 and both fail at 1, each with a balance of -20.
        Assert.Equal([true, true, false, false], bought);
        Assert.Equal((-20, -20), (User.Gold, User.Gems));
    }
}
