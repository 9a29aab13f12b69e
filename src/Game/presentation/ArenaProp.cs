namespace MonsterFive;

/// <summary>A drawing that stands in an arena, as large as its picture times its scale.</summary>
/// <param name="Picture">Its name among the pictures of the arena.</param>
/// <param name="X">Where it stands, as the first team sees it; the other team sees the same from its side.</param>
public sealed record ArenaProp(string Picture, float X, float Z, float Scale = 1, bool IsMirrored = false);
