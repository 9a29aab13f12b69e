/*
 * Fills the card of one style for one monster and answers its tap. Initialize stores the tab, the
 * style, the level and the monster, on which IsLocked and OnClick rely. OnClick either explains
 * the missing level or hands the style to the tab, which then initializes its panels again, this
 * one included.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A battle style to choose, or locked with the level that it needs.</summary>
public sealed partial class UIStyleElementPanel : UIComponent
{
    private Box _background;
    private Image _styleIcon;
    private RichText _nameText;
    private RichText _descriptionText;
    private UIObject _selectionMark;
    private UIObject _lockedOverlay;
    private RichText _levelText;
    private UIMonsterStyleTab _monsterStyleTab;
    private MonsterData _monsterData;
    private int _styleId;
    private int _reqLevel;

    public void Initialize(UIMonsterStyleTab monsterStyleTab, int styleID, int reqLevel, MonsterData monsterData)
    {
        _monsterStyleTab = monsterStyleTab;
        _styleId = styleID;
        _reqLevel = reqLevel;
        _monsterData = monsterData;

        var style = GameDataManager.Instance.BattleStyleDefs.Find(style => style.id == styleID);
        var isChosen = styleID == monsterData.styleID;
        Object.Name = $"Style{styleID}";
        _styleIcon.Sprite = GameDataManager.Instance.GetSpriteForStyle(styleID);
        _nameText.Text = LocalizationManager.GetLocalizedValue(style?.displayName);
        _descriptionText.Text = LocalizationManager.GetLocalizedValue(style?.description);
        // Set for both cases, since the same card is filled again after each choice.
        _background.Style = isChosen ? Boxes.ChosenCard : Boxes.Card;
        _selectionMark.Active = isChosen;
        _lockedOverlay.Active = IsLocked();
        // Written for open cards too; the text lies inside the overlay and shows only with it.
        _levelText.Text = MonsterLevels.GetShortLabel(reqLevel);
    }

    /// <summary>
    /// Reaching the level is enough: with _reqLevel 10, level 9 is locked and level 10 is open.
    /// </summary>
    public bool IsLocked() => _monsterData.level < _reqLevel;

    public void OnClick()
    {
        if (IsLocked())
            Refusals.ExplainLevel(_reqLevel);
        else
            _monsterStyleTab.OnStyleSelected(_styleId);
    }
}
