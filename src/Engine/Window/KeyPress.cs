namespace MonsterFive.Engine;

/// <param name="IsRepeat">The key is held, and the keyboard repeats it.</param>
public readonly record struct KeyPress(Key Key, bool IsRepeat = false);
