/*
 * Fills the skill popup for one skill and one monster, and runs the purchase. Initialize finds the
 * row of the monster's race, decides whether there is an offer, fills the three parts and opens
 * the window. The buy button leads to LearnSkillButtonOnClick, which pays through Purse; on
 * success Learn records the skill, closes the popup and raises OnSkillLearned. _monsterData and
 * _offer carry the state from Initialize to the purchase.
 */
using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Explains one skill for one monster, and sells it if the monster may learn it.</summary>
public sealed partial class UISkillInfoPopup : UIWindowBase
{
    private RichText _skillNameText;
    private SkillCellFace _skillFace;
    private RichText _skillDescriptionText;
    private RichText _castTimeText;
    private RichText _mpCostText;
    private Image _attributeLeftSprite;
    private RichText _attributeNameText;
    private UIObject _perLevelpanel;
    private Image _attributeRightSprite;
    private RichText _attributeScalingText;
    private UIObject _bottomPanel;
    private Button _buyButton;
    private RichText _goldRequiredText;
    private MonsterData _monsterData;

    /// <summary>The row of the skill that is for sale.</summary>
    private MonsterSkillDef? _offer;

    /// <summary>
    /// Raised after the skill is in learnedSkills and the popup has been closed, so a listener can
    /// redraw from the monster's data at once.
    /// </summary>
    public GameEvent OnSkillLearned { get; } = new();

    private static GameDataManager Data => GameDataManager.Instance;

    public static AttributeScaledParam? GetMainScaledParam(BuffDef? buff) => SkillDescription.GetMainScaledParam(buff);

    /// <summary>Fills the popup and opens it, unless the skill is unknown or above the monster's level.</summary>
    public void Initialize(int skillID, MonsterData monsterData)
    {
        var row = Data.MonsterSkillDefs.Find(row => row.MonsterRaceID == monsterData.monsterRaceID && row.SkillId == skillID);
        // Without a row, row?.MinLevel is null and the comparison is false, so the skill is still
        // explained, but without an offer. With a row, level 4 against MinLevel 6 ends here.
        if (!Data.SkillDefs.TryGetValue(skillID, out var skill) || monsterData.level < row?.MinLevel)
            return;
        _monsterData = monsterData;
        // A skill that is free, already learned or not in the race's rows has no offer, which
        // hides the button.
        _offer = row is { Price: > 0 } && !monsterData.HasLearnedSkill(skillID) ? row : null;
        ShowSkill(skill);
        ShowDescription(new(skill, monsterData.attributeLevels));
        ShowOffer();
        // An open popup is only refilled.
        if (!IsOpen)
            Open();
    }

    public void LearnSkillButtonOnClick()
    {
        if (_offer is not { } offer)
            return;
        // The button stays busy until the answer comes, and is freed before success or refusal is
        // handled.
        SetBusy(true, _buyButton);
        Purse.Buy(Currencies.Gold, offer.Price,
            order: answer => MainMenuManager.Instance.LearnSkill(_monsterData.monsterUID, offer.SkillId, answer),
            answered: success =>
            {
                // The answer can come after the popup is gone, and its widgets must not be touched
                // then.
                if (IsDestroyed)
                    return;
                SetBusy(false, _buyButton);
                if (success)
                    Learn(offer);
                else
                    UISystem.ShowToast(GetLocalizedValue("UIMonsterEditorPopup_refused"));
            });
    }

    /// <summary>
    /// ShowOffer disables the button when gold is short; a tap on it then arrives here as a refused
    /// click and gets an explanation.
    /// </summary>
    protected override void OnWake() => _buyButton.ClickRefused.Add(ExplainPrice);

    /// <summary>
    /// 0 gives a dash, while 1.5 becomes text whose decimals are localized.
    /// </summary>
    private static string NumberOrDash(float value) => value == 0 ? "-" : LocalizationManager.LocalizeDecimals($"{value}");

    private void ShowSkill(SkillDef skill)
    {
        _skillNameText.Text = GetLocalizedValue(skill.localizedName);
        _skillFace.Icon.Sprite = Data.GetIconForSkill(skill.id);
        _skillFace.IsTurbo = skill.isTurbo;
        _attributeLeftSprite.Sprite = Data.GetIconForAttribute(skill.attribute);
        _attributeNameText.Text = GetLocalizedValue($"{skill.attribute}");
        _castTimeText.Text = NumberOrDash(skill.castTime);
        _mpCostText.Text = NumberOrDash(skill.mpCost);
    }

    private void ShowDescription(SkillDescription description)
    {
        _skillDescriptionText.Text = description.GetText();
        // Has to follow the new text, which it is to take into account.
        _skillDescriptionText.Object.Get<UIExpandibleText>()!.Refresh();
        var scaling = description.MainScaling;
        _perLevelpanel.Active = scaling != null;
        if (scaling == null)
            return;
        _attributeRightSprite.Sprite = Data.GetIconForAttribute(scaling.attribute);
        _attributeScalingText.Text = SkillDescription.DescribeScaling(scaling);
    }

    private void ShowOffer()
    {
        _bottomPanel.Active = _offer != null;
        if (_offer == null)
            return;
        var isAffordable = Purse.CanPay(Currencies.Gold, _offer.Price);
        var price = CounterFace.Format(_offer.Price);
        _goldRequiredText.Text = isAffordable ? price : $"<color=red>{price}</color>";
        _buyButton.Interactable = isAffordable;
    }

    private void ExplainPrice()
    {
        // Looks at the gold again, so that a click refused for another reason does not blame the
        // price.
        if (_offer != null && !Purse.CanPay(Currencies.Gold, _offer.Price))
            Refusals.ExplainGold();
    }

    private void Learn(MonsterSkillDef offer)
    {
        _monsterData.learnedSkills.Add(offer.SkillId);
        AudioManager.Instance.PlayOneShot("LevelCompleted");
        Close();
        OnSkillLearned.Raise();
    }
}
