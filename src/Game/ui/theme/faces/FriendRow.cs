using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A friend, or somebody who asks to be one.</summary>
public sealed class FriendRow(RichText state) : UIComponent
{
    private const float NameRise = 18;

    public RichText Name { get; init; }

    /// <summary>Challenges or accepts.</summary>
    public Button Answer { get; init; }

    /// <summary>Removes or declines.</summary>
    public Button Remove { get; init; }

    /// <summary>What the friend does now, below the name.</summary>
    public void ShowState(string text, Color color)
    {
        if (state.Text.Length == 0)
            Name.Object.AnchoredPosition += new System.Numerics.Vector2(0, NameRise);
        (state.Text, state.Color) = (text, color);
    }
}
