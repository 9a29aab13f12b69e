/*
 * Fills the card of one monster from its current data. SetData first lets UserData validate the
 * loadout, then writes the name, level, head and skills, and leaves attributes and style to two
 * helpers. The same card is filled again each time the viewer opens, so the unused places are
 * cleared too.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One member in the team viewer: its skills, its strongest attributes and its style.</summary>
public sealed partial class UIMonsterDetailsPanel : UIComponent
{
    private const int AttributeRows = 4;

    private readonly Image[] _skillImages = new Image[MonsterData.SkillSlots];
    private readonly Image[] _attributeImages = new Image[AttributeRows];
    private readonly RichText[] _attributeTexts = new RichText[AttributeRows];

    private RichText _nicknameText;
    private RichText _levelText;
    private HeadFace _head;
    private Image _styleImage;
    private RichText _styleText;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>A monster keeps what it gets here: its defaults if it was never set up, and what new levels have brought.</summary>
    public void SetData(MonsterData? monster)
    {
        if (monster == null)
            return;
        // Must come before the reads below, since it can change the monster's loadout. The monster
        // is the one in the pool and not a copy for display.
        UserData.ValidateLoadout(monster);
        _nicknameText.Text = RichText.Literal(monster.nickName);
        _levelText.Text = MonsterLevels.GetLabel(monster);
        _head.ShowMonster(monster.SelectedSkinData).Forget();
        // A skill of -1 means that nothing is equipped in this slot, and its picture is emptied.
        for (var slot = 0; slot < _skillImages.Length; slot++)
            _skillImages[slot].Sprite = monster.GetSkill(slot) == -1 ? Widgets.Nothing : Data.GetIconForSkill(monster.GetSkill(slot));
        ShowAttributes(monster);
        ShowStyle(monster);
    }

    private void ShowAttributes(MonsterData monster)
    {
        // Totals of 5, 0, 9, 2, 7 and 3 become 9, 7, 5, 3, 2: the zero is dropped, and the 2 finds
        // no row below.
        var strongest = monster.attributeLevels
            .Select(pair => (Attribute: pair.Key, Total: pair.Value.GetTotalValue()))
            .Where(level => level.Total > 0)
            .OrderByDescending(level => level.Total)
            .ToList();
        for (var row = 0; row < AttributeRows; row++)
        {
            // With fewer than four attributes above zero, the remaining rows lose the icon and
            // number of the monster shown before.
            var isUsed = row < strongest.Count;
            _attributeImages[row].Sprite = isUsed ? Data.GetIconForAttribute(strongest[row].Attribute) : Widgets.Nothing;
            _attributeTexts[row].Text = isUsed ? $"{strongest[row].Total}" : "";
        }
    }

    private void ShowStyle(MonsterData monster)
    {
        _styleImage.ShowStyleOf(monster);
        _styleText.Text = UserData.FindTurboStyle(monster) is { } style ? LocalizationManager.GetLocalizedValue(style.displayName) : "";
    }
}
