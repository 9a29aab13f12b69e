namespace MonsterFive;

/// <summary>A widget's text. A plain string is a key of the language files.</summary>
public readonly record struct Caption(string Text, bool IsKey)
{
    /// <summary>For texts that are set later.</summary>
    public static readonly Caption None = Plain("");

    /// <summary>For names, numbers and whatever else is not translated.</summary>
    public static Caption Plain(string text) => new(text, IsKey: false);

    public static implicit operator Caption(string key) => new(key, IsKey: true);
}
