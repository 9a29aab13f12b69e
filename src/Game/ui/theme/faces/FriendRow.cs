using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A friend, or somebody who asks to be one.</summary>
public sealed class FriendRow : UIComponent
{
    public RichText Name { get; init; }

    /// <summary>What the friend does now. Requests have none.</summary>
    public RichText? State { get; init; }

    /// <summary>Challenges or accepts.</summary>
    public Button Answer { get; init; }

    /// <summary>Removes or declines.</summary>
    public Button Remove { get; init; }
}
