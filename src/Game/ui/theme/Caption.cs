namespace MonsterFive;

/// <summary>What a widget says: a plain string is a key of the language files.</summary>
public readonly record struct Caption(string Text, bool IsKey)
{
    /// <summary>For texts that come later.</summary>
    public static readonly Caption None = Plain("");

    /// <summary>Names, numbers and whatever else is shown as it stands.</summary>
    public static Caption Plain(string text) => new(text, IsKey: false);

    public static implicit operator Caption(string key) => new(key, IsKey: true);
}
