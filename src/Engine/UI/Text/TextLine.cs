namespace MonsterFive.Engine;

/// <param name="End">The character after its last one.</param>
/// <param name="Width">Without the blanks at its end, in shares of the font size.</param>
internal readonly record struct TextLine(int Start, int End, float Width);
