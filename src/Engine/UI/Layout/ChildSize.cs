namespace MonsterFive.Engine;

/// <summary>How a row or column sizes its children along an axis.</summary>
public enum ChildSize
{
    /// <summary>They keep the size that they have.</summary>
    Own,

    /// <summary>They get their preferred size, or less if there is no room for it.</summary>
    Preferred,

    /// <summary>They share all the room.</summary>
    Fill,
}
