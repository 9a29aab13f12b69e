using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for a friend's challenge.</summary>
public sealed class UIBattleProposalPanel : UIComponent
{
    public static UIObject Build(out UIBattleProposalPanel item) => new UIObject(nameof(UIBattleProposalPanel), Place.Fill).Inactive().With(item = new());
}
