namespace MonsterFive.Workshop;

internal static class RandomExtensions
{
    public static T Pick<T>(this Random random, IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    /// <summary>True once in so many calls, on average.</summary>
    public static bool OnceIn(this Random random, int calls) => random.Next(calls) == 0;
}
