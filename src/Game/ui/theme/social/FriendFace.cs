using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The row of a friend, or of somebody who asks to be one.</summary>
public sealed partial class FriendFace : UIComponent
{
    private RichText _name;
    private RichText? _state;
    private Button _answer;
    private Button _remove;

    public RichText Name => _name;

    /// <summary>What the friend does now. Requests have none.</summary>
    public RichText? State => _state;

    /// <summary>Challenges or accepts.</summary>
    public Button Answer => _answer;

    /// <summary>Removes or declines.</summary>
    public Button Remove => _remove;
}
