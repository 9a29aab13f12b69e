namespace MonsterFive.Engine;

/// <summary>Whether drawing tests and writes the depth buffer.</summary>
public enum DepthUse
{
    None,

    /// <summary>Hidden by what is nearer, and hides nothing itself: everything with transparent parts.</summary>
    Test,

    TestAndWrite,
}
