using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One state of a button.</summary>
/// <param name="Outline">Around the label's letters; clear for none.</param>
/// <param name="Note">Of a second, smaller line.</param>
public sealed record ButtonLook(BoxStyle Box, Color Label, Color Outline, Color Note);
