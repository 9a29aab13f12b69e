namespace MonsterFive.Workshop;

/// <summary>Measures a win rate against a limit, with fewer battles if it is surely below.</summary>
internal static class Screening
{
    private const int BattlesPerRound = 50;

    /// <summary>In standard errors. A rate right at the limit is taken for a lower one about five times in a thousand.</summary>
    private const double SafeDistance = 3.5;

    /// <param name="play">Plays a number of battles and returns the percentage won.</param>
    /// <returns>The percentage won of all battles played.</returns>
    public static double Measure(Func<int, double> play, double limit, int maxBattles)
    {
        var rates = new List<double>();
        for (var played = BattlesPerRound; played <= maxBattles; played += BattlesPerRound)
        {
            rates.Add(play(BattlesPerRound));
            var standardError = Math.Sqrt(limit * (100 - limit) / played);
            if (rates.Average() < limit - SafeDistance * standardError)
                break;
        }
        return rates.Average();
    }
}
