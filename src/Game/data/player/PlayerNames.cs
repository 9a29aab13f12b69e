namespace MonsterFive;

/// <summary>Which names players may have. The game and its servers ask the same rule.</summary>
public static class PlayerNames
{
    private const int MinLength = 3;
    private const int MaxLength = 25;

    public enum Fault
    {
        None,
        TooShort,
        TooLong,

        /// <summary>A letter that the game's fonts lack.</summary>
        Undrawable,
    }

    public static Fault Check(string name)
    {
        if (name.Trim().Length < MinLength)
            return Fault.TooShort;
        if (name.Length > MaxLength)
            return Fault.TooLong;
        return name.EnumerateRunes().All(letter => Theme.TextFont.Has(letter.Value)) ? Fault.None : Fault.Undrawable;
    }
}
