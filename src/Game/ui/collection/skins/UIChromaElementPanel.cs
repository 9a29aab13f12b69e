/*
 * Shows one colour option of a skin and reports taps; choosing and rolling are left to the
 * listeners. Initialize stores what the option belongs to and draws it. UpdateCustomization
 * redraws it when its colours have changed, while UpdateSelectionFrame is enough when only the
 * choice has moved. The previewed skin data is shared with the tab and only read here.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One colour option of a skin: 0 for its own colours, 1 to 3 for rolled ones. An option without colours yet is grey.</summary>
public sealed partial class UIChromaElementPanel : UIComponent, IPointerClickHandler
{
    private readonly CustomButton _pressEffect = CustomButton.ForOption();

    private LookCellFace _face;
    private PriceFace? _reRollButton;
    private int _optionIndex;
    private MonsterData _monsterData;
    private FamilySkinDef _skinDef;
    private MonsterSkinData _tempMonsterSkinData;

    /// <summary>With the option; not for one without colours.</summary>
    public GameEvent<int> OnClickEvent { get; } = new();

    public GameEvent<int> OnReRollEvent { get; } = new();

    private bool HasColors => _optionIndex == 0 || _monsterData.HasGeneratedChroma(_skinDef.Id, _optionIndex);

    /// <param name="tempMonsterSkinData">What the tab previews.</param>
    public void Initialize(int optionIndex, MonsterSkinData tempMonsterSkinData, FamilySkinDef skinDef, MonsterData monsterData)
    {
        _optionIndex = optionIndex;
        _tempMonsterSkinData = tempMonsterSkinData;
        _skinDef = skinDef;
        _monsterData = monsterData;
        // Brings back a button that HideButton has switched off.
        _reRollButton?.Object.Active = true;
        _reRollButton?.ShowReRollPrice(skinDef, isAffordable: true);
        // Not awaited: the question mark and the frame are set before the task is returned, and
        // the head may follow later.
        UpdateCustomization().Forget();
    }

    public Task UpdateCustomization()
    {
        // A separate skin object, so that drawing this option leaves the tab's selected option
        // alone.
        var look = new MonsterSkinData(_monsterData.monsterRaceID, _skinDef.Id) { selectedChromaOption = _optionIndex };
        look.ApplySelectedGeneratedChroma(_monsterData);
        _face.IsUnknown = !HasColors;
        UpdateSelectionFrame();
        return _face.Head.ShowMonster(look);
    }

    public void UpdateSelectionFrame()
    {
        _face.IsSelected = _optionIndex == _tempMonsterSkinData.selectedChromaOption;
        _pressEffect.enableAnimation = !_face.IsSelected;
    }

    public void HideButton() => _reRollButton?.Object.Active = false;

    public void OnPointerClick(PointerEvent data)
    {
        // An option without colours ignores the tap and can only be rolled.
        if (HasColors)
            OnClickEvent.Raise(_optionIndex);
    }

    public void OnReRollButtonClicked() => OnReRollEvent.Raise(_optionIndex);
}
