/*
 * Holds one request for new colours between the customization tab and the window that rolls them.
 * Initialize stores the arguments, fills the popup from them and opens it; the price button calls
 * ReRoll, which closes the popup and passes the same arguments on. The callback is not called here
 * but by the recolour window.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks before rainbow stones are spent on new colours, and then opens the <see cref="UIMonsterRecolorWindow"/>.</summary>
public sealed partial class UIReRollConfirmationPopup : UIWindowBase
{
    private UIMonsterRecolorWindow _recolorWindow;
    private RichText _reRollTitleText;
    private RichText _warningText;
    private LookCellFace _look;
    private PriceFace _reRollButton;

    private MonsterData _monsterData;
    private MonsterSkinData _monsterSkinData;
    private FamilySkinDef _familySkindef;
    private int _chromaOption;
    private UIMonsterEditorPopup _monsterEditorPopup;
    private Action<bool> _callback;

    /// <summary>Fills and opens the popup.</summary>
    /// <param name="chromaOption">From 1 to 3.</param>
    /// <param name="callback">After each roll, with whether the option has new colours.</param>
    public void Initialize(MonsterData monsterData, MonsterSkinData tempMonsterSkinData, int chromaOption, Action<bool> callback,
        UIMonsterEditorPopup monsterEditorPopup)
    {
        _monsterData = monsterData;
        _monsterSkinData = tempMonsterSkinData;
        // The skin must have a definition, as the family is read below without a check for null.
        _familySkindef = GameDataManager.Instance.GetSkinDef(tempMonsterSkinData)!;
        _chromaOption = chromaOption;
        _callback = callback;
        _monsterEditorPopup = monsterEditorPopup;

        // An option with colours gets the warning that they are replaced; an empty one gets the
        // other text, and its look is marked as unknown.
        var hasColors = monsterData.HasGeneratedChroma(_familySkindef.Id, chromaOption);
        _reRollTitleText.Text = LocalizationManager.GetLocalizedValue("RecolorTitle") + RichText.Literal(monsterData.nickName) + "?";
        var warning = hasColors ? "UIReRollConfirmationPopup_replaces" : "UIReRollConfirmationPopup_fills";
        _warningText.Text = LocalizationManager.GetLocalizedValue(warning);
        _reRollButton.ShowReRollPrice(_familySkindef, _familySkindef.CanPayReRoll());
        _look.IsUnknown = !hasColors;
        _look.Head.ShowMonster(tempMonsterSkinData).Forget();
        Open();
    }

    public void ReRoll()
    {
        // The price is checked again at the click, and a refusal leaves the popup open.
        if (!_familySkindef.CheckReRollPrice())
            return;
        // First, since popups leave their stack in order.
        Close();
        // The view may show another option or the monster's back, so it is set to the front of the
        // look to be rolled before the window starts its animation.
        _monsterEditorPopup.SetupMonsterView(_monsterSkinData, playSpawn: false, GameDataUtils.SpriteOrientation.FRONT);
        _recolorWindow.Initialize(_monsterData, _monsterSkinData, _familySkindef, _chromaOption, _callback);
    }
}
