namespace MonsterFive.Engine;

/// <summary>How what is drawn minds the distances of what stands there already.</summary>
public enum DepthUse
{
    None,

    /// <summary>Hidden by what is nearer, and hides nothing itself: everything with transparent parts.</summary>
    Test,

    TestAndWrite,
}
