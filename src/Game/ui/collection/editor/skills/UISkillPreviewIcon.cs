/*
 * Shows the icon of one skill and remembers its id, -1 until Initialize; Build must come first,
 * because it creates the image that Initialize sets.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill's icon alone.</summary>
public sealed class UISkillPreviewIcon : UIComponent
{
    private Image _skillSprite;

    public int SkillID { get; private set; } = -1;

    public static UIObject Build(Place place, out UISkillPreviewIcon icon)
    {
        icon = new UISkillPreviewIcon();
        return Widgets.Picture(place, out icon._skillSprite).With(icon).Named("SkillIcon");
    }

    public void Initialize(int skillID)
    {
        SkillID = skillID;
        _skillSprite.Sprite = GameDataManager.Instance.GetIconForSkill(skillID);
    }
}
