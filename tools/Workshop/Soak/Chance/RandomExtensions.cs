namespace MonsterFive.Workshop;

internal static class RandomExtensions
{
    public static T Pick<T>(this Random random, IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    /// <summary>True with a probability of one in this many.</summary>
    public static bool OnceIn(this Random random, int calls) => random.Next(calls) == 0;
}
