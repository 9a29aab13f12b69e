/*
 * Lets the player try skins and colours on a monster and writes the result back to it. Clicks
 * change the previewed family, skin data and orientation, and UpdateCustomization sends these to
 * the editor's view and to the family's cell. Initialize has to set the monster before the canvas
 * callbacks have an effect; OnCanvasEnabled then fills the panels. CommitIfShown copies the
 * preview to the monster when the canvas is disabled, when the tab is initialised again, on the
 * manager's storing event and after a successful re-roll.
 */
using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;

namespace MonsterFive;

/// <summary>
/// The editor's tab for skins and colours. What the player picks is only previewed; the monster puts it on when the tab is hidden, if
/// the player owns the skin. New colours it puts on at once.
/// </summary>
public sealed partial class UIMonsterCustomizationTab : UICanvasBehaviour
{
    private readonly List<UISkinCollectionElementPanel> _poolPanels = [];
    /// <summary>
    /// The position in the array is the option's index: 0 for the skin's own colours, the rest for
    /// generated ones.
    /// </summary>
    private readonly UIChromaElementPanel[] _chromaPanels = new UIChromaElementPanel[1 + SkinGeneratedChromas.OptionCount];

    private UIMonsterEditorPopup _monsterEditorPopup;
    private UISkinBuyConfirmationPopup _skinBuyConfirmationPopup;
    private UIReRollConfirmationPopup _reRollConfirmationPopup;
    private RichText _skinNameText;
    private UIObject _skinPoolRoot;
    private UIObject _buySkinPanel;
    private UIObject _colorSelectorPanel;
    private PriceFace _buyButton;

    /// <summary>
    /// Null until the first Initialize. Until then OnCanvasEnabled returns early, which keeps
    /// _isShown false and so keeps the other callbacks from reading Monster.
    /// </summary>
    private MonsterData? _monsterData;
    private FamilySkinDef _currentFamilySkindef;
    private SpriteOrientation _orientation;
    /// <summary>
    /// True from an enabling of the canvas with a monster set until its disabling. While it is
    /// false, CommitIfShown writes nothing.
    /// </summary>
    private bool _isShown;

    /// <summary>What is previewed. Never the monster's own record; after a click on a skin it is that cell's.</summary>
    private MonsterSkinData _tempMonsterSkinData = new();

    /// <summary>The monster wears the chosen skin or colours now.</summary>
    public GameEvent OnCustomizationDataChangedEvent { get; } = new();

    private static GameDataManager Data => GameDataManager.Instance;

    private MonsterData Monster => _monsterData!;

    private bool IsSkinOwned => UIMonsterDataManager.UserOwnsSkin(_currentFamilySkindef);

    private IEnumerable<UISkinCollectionElementPanel> ShownSkinCells => _poolPanels.Where(cell => cell.Object.Active);

    public void Initialize(MonsterData monsterData)
    {
        // A level-up initialises the editor again while this tab is shown.
        CommitIfShown();
        // The commit has to come before this line, or it would write the old preview to the new
        // monster.
        _monsterData = monsterData;
        PreviewWornSkin();
        if (_isShown)
            ShowAll();
    }

    public override void OnCanvasEnabled()
    {
        if (_monsterData == null)
            return;
        _isShown = true;
        ShowAll();
    }

    public override void OnCanvasDisabled()
    {
        if (!_isShown)
            return;
        // This has to run while _isShown is still true, or nothing would be written.
        CommitIfShown();
        _isShown = false;
        // After the commit, an owned skin seen from the front can stay as the preview. A skin that
        // was not bought, or a monster with its back turned, is reset to the worn look below.
        if (IsSkinOwned && _orientation == SpriteOrientation.FRONT)
            return;
        PreviewWornSkin();
        // For a closed editor this would switch the preview's camera on again.
        if (_monsterEditorPopup.IsOpen)
            UpdateCustomization(playSpawn: false);
    }

    public void OnSkinClicked(CollectionDataBase? data)
    {
        // Relies on ShowSkinCells, which gives each shown cell a SkinCollectionData; the cell's
        // SetData then fills in the monsterSkinData read here.
        var skin = (SkinCollectionData)data!;
        _currentFamilySkindef = skin.familySkinDef;
        _tempMonsterSkinData = skin.monsterSkinData;
        _orientation = SpriteOrientation.FRONT;
        ShowChosenSkin();
        UpdateCustomization(playSpawn: true);
    }

    public void OnChromaOptionClicked(int index)
    {
        if (index != _tempMonsterSkinData.selectedChromaOption)
            SelectChroma(index);
    }

    public void OnChromaReRollButtonClicked(int index)
    {
        // A copy, since a player who cancels keeps what is selected.
        var look = new MonsterSkinData(_tempMonsterSkinData);
        // If the option has no colours yet, the copy falls back to the skin's own, and that is
        // what the popup gets.
        ApplyChroma(look, index);
        _reRollConfirmationPopup.Initialize(Monster, look, index, OnRolled, _monsterEditorPopup);

        // Runs after each finished roll, so several times if the player rolls again. The chroma is
        // applied to the copy anew because the recolour window holds that same record and the
        // option's colours may have changed. After a failure the view has to return to the
        // selected look, since the popup had switched it to the copy.
        void OnRolled(bool success)
        {
            ApplyChroma(look, index);
            if (success)
                OnReRollSuccess(index);
            else
                UpdateCustomization(playSpawn: false);
        }
    }

    public void OnReRollSuccess(int index)
    {
        // The orientation comes first because SelectChroma draws the view with it, and the commit
        // comes last because it copies what SelectChroma has changed.
        _orientation = SpriteOrientation.FRONT;
        SelectChroma(index);
        CommitIfShown();
    }

    /// <param name="colorIndex">The colour slot, 1 to 4.</param>
    public void OnColorIndexChanged(int colorIndex, int selectedColorIndex)
    {
        // A slot outside 1 to 4 changes no colour, but the view is still set up again.
        switch (colorIndex)
        {
            case 1:
                _tempMonsterSkinData.color1Index = selectedColorIndex;
                break;
            case 2:
                _tempMonsterSkinData.color2Index = selectedColorIndex;
                break;
            case 3:
                _tempMonsterSkinData.color3Index = selectedColorIndex;
                break;
            case 4:
                _tempMonsterSkinData.color4Index = selectedColorIndex;
                break;
        }
        UpdateCustomization(playSpawn: false);
    }

    public void OnTurnMonsterClicked()
    {
        // This calls the editor's view directly instead of UpdateCustomization, as the cells take
        // no orientation and need no refresh.
        _orientation = _orientation == SpriteOrientation.FRONT ? SpriteOrientation.BACK : SpriteOrientation.FRONT;
        _monsterEditorPopup.SetupMonsterView(_tempMonsterSkinData, playSpawn: false, _orientation);
    }

    public void OnBuyClicked() => _skinBuyConfirmationPopup.Initialize(_tempMonsterSkinData);

    public void OnSkinBuyed()
    {
        _orientation = SpriteOrientation.FRONT;
        ShowAll();
        // ShowAll has given the cells new records. This makes the family's cell share the
        // previewed one again, so that later picks reach both.
        UpdateCustomization(playSpawn: false);
    }

    protected override void OnWake()
    {
        foreach (var cell in _chromaPanels)
        {
            cell.OnClickEvent.Add(OnChromaOptionClicked);
            cell.OnReRollEvent.Add(OnChromaReRollButtonClicked);
        }
        Listen(_skinBuyConfirmationPopup.OnSkinBuyed, OnSkinBuyed);
        _buyButton.Button.ClickRefused.Add(Refusals.ExplainGems);
    }

    /// <summary>
    /// A choice in a tab that is still shown reaches the monster on this event too, without waiting
    /// for the canvas to be disabled.
    /// </summary>
    protected override void OnStart() => Listen(Scenes.Find<UIMonsterDataManager>()?.OnStoringEvent, CommitIfShown);

    private void PreviewWornSkin()
    {
        // A race without drawings has no skins. The editor does not offer this tab for it.
        _currentFamilySkindef = Data.GetSkinDef(new(Monster.monsterRaceID, Monster.selectedSkin)) ?? new();
        // A copy, so that picks do not touch the monster before a commit. The id comes from the
        // family found, so that it also fits the empty fallback.
        _tempMonsterSkinData = new(Monster.SelectedSkinData) { skinId = _currentFamilySkindef.Id };
        _orientation = SpriteOrientation.FRONT;
    }

    /// <summary>The race is the monster's own, since it may have evolved in the meantime.</summary>
    internal void CommitIfShown()
    {
        // _isShown has to be tested first: before the first Initialize there is neither a family
        // nor a monster for the other two checks. A skin that has no definition for the monster's
        // present race is not written.
        if (!_isShown || !IsSkinOwned || !_currentFamilySkindef.SkinDefs.ContainsKey(Monster.monsterRaceID))
            return;
        Monster.selectedSkin = _tempMonsterSkinData.skinId;
        // Copied again, so that later picks in a tab that stays open do not change the monster's
        // record before the next commit.
        Monster.SelectedSkinData = new(_tempMonsterSkinData) { monsterRaceId = Monster.monsterRaceID };
        OnCustomizationDataChangedEvent.Raise();
    }

    private void SelectChroma(int index)
    {
        ApplyChroma(_tempMonsterSkinData, index);
        ShowColorOptions();
        UpdateCustomization(playSpawn: false);
    }

    /// <summary>An option without colours gives the skin's own.</summary>
    private void ApplyChroma(MonsterSkinData look, int index)
    {
        // If option 2 has no generated colours, index 2 becomes 0. The option has to be stored
        // before the chroma is applied to the look.
        look.selectedChromaOption = Monster.HasGeneratedChroma(look.skinId, index) ? index : 0;
        look.ApplySelectedGeneratedChroma(Monster);
    }

    private void UpdateCustomization(bool playSpawn)
    {
        _monsterEditorPopup.SetupMonsterView(_tempMonsterSkinData, playSpawn, _orientation);
        // The previewed family's cell takes over the temporary record. Skin is not null here,
        // since ShowSkinCells fills each cell that it activates.
        foreach (var cell in ShownSkinCells.Where(cell => cell.Skin!.familySkinDef == _currentFamilySkindef))
            cell.UpdateCustomization(_tempMonsterSkinData).Forget();
    }

    private void ShowAll()
    {
        ShowSkinCells();
        ShowChosenSkin();
    }

    private void ShowSkinCells()
    {
        var families = Data.MonsterSkinDefs.FindAll(family => family.SkinDefs.ContainsKey(Monster.monsterRaceID));
        // Cells are kept and reused, and each gets its click handler once, when it is made. A
        // refill therefore does not subscribe it twice.
        while (_poolPanels.Count < families.Count)
        {
            var cell = AddSkinCell();
            cell.OnClickEvent.Add(OnSkinClicked);
            _poolPanels.Add(cell);
        }
        // With 5 cells and 3 families, cells 0 to 2 are filled, and 3 and 4 are hidden.
        foreach (var (i, cell) in _poolPanels.Index())
        {
            cell.Object.Active = i < families.Count;
            if (i < families.Count)
                cell.SetData(new SkinCollectionData { monsterData = Monster, familySkinDef = families[i] });
        }
    }

    private void ShowChosenSkin()
    {
        // SetData marks the worn skin as selected. This moves the mark to the previewed one, so it
        // has to follow ShowSkinCells.
        foreach (var cell in ShownSkinCells)
            cell.OnSelectionUpdated(_tempMonsterSkinData.skinId);
        var nameKey = _currentFamilySkindef.GetNameKey(Monster.monsterRaceID);
        _skinNameText.Text = LocalizationManager.HasLocalizedValue(nameKey) ? LocalizationManager.GetLocalizedValue(nameKey) : "";
        ShowColorOptions();
        _colorSelectorPanel.Active = IsSkinOwned;
        _buySkinPanel.Active = !IsSkinOwned;
        if (!IsSkinOwned)
            ShowPrice();
    }

    private void ShowColorOptions()
    {
        // A race missing from the family gives null, which fails the pattern just as a skin that
        // is not customizable does.
        var hasOptions = _currentFamilySkindef.SkinDefs.GetValueOrDefault(Monster.monsterRaceID) is { Customizable: true };
        foreach (var (option, cell) in _chromaPanels.Index())
        {
            cell.Object.Active = hasOptions;
            if (hasOptions)
                cell.Initialize(option, _tempMonsterSkinData, _currentFamilySkindef, Monster);
            else
                cell.HideButton();
        }
    }

    private void ShowPrice()
    {
        var item = _currentFamilySkindef.FindItem();
        var price = item?.GetGemPrice() ?? 0;
        if (item == null)
            Log.Error("Trying to initialize buy panel for skin {0}, but couldn't find the item in the catalog", _currentFamilySkindef.Name);
        else if (price == 0)
            Log.Error("skin {0} is shwoing the buy button but ithas no gems cost", _currentFamilySkindef.Name);
        // Exactly enough gems suffice: at a price of 300, 300 gems pass and 299 do not. A missing
        // item counts as price 0, which leaves the button disabled and without a number.
        var canBuy = price > 0 && GameManager.Instance.UserData.Gems >= price;
        _buyButton.Show(price > 0 ? CounterFace.Format(price) : "", "gems", canBuy);
        _buyButton.Button.Interactable = canBuy;
    }
}
