using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the tutorial's states work on in an arena.</summary>
public sealed class TutorialBattleSceneLinker : Component
{
    /// <summary>By slot. Found when first asked for: the HUD shows them only once the monsters are known.</summary>
    public List<UISkillButton> skillButtons => field ??= Scenes.FindAll<UISkillButton>();
}
