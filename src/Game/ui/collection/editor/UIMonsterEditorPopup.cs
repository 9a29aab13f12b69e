using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the monster editor: the preview and the customization tab.</summary>
public sealed class UIMonsterEditorPopup : UIWindowBase
{
    private readonly Canvas _customizationTabCanvas = new() { Enabled = false };

    private MonsterViewRenderController _preview;
    private UIMonsterCustomizationTab _customizationTab;
    private MonsterData _monsterData;

    public GameEvent<string> OnCustomizationChangedEvent { get; } = new();

    /// <summary>The editor, and then the popups that come up over it.</summary>
    public static UIObject[] Build(MonsterViewRenderController preview)
    {
        var editor = new UIMonsterEditorPopup { _preview = preview };
        var buy = UISkinBuyConfirmationPopup.Build(out var buyPopup);
        var recolor = UIMonsterRecolorWindow.Build(preview, out var recolorWindow);
        var reRoll = UIReRollConfirmationPopup.Build(recolorWindow, out var reRollPopup);
        var tab = new UIObject("Tab", Place.Fill)
        {
            Components = [editor._customizationTabCanvas, new CanvasCallbackManager()],
            Children = [UIMonsterCustomizationTab.Build(editor, buyPopup, reRollPopup, out editor._customizationTab)],
        };
        var body = new UIObject("Body", Place.Fill)
        {
            Components = [new HitArea()],
            Children =
            [
                Widgets.Ground(),
                new UIObject("Monster", Place.At(24, 200, 620, 620)) { Components = [new RawImage { Texture = preview.Texture }] },
                Widgets.Panel(Place.At(672, 212, 1224, 844), tab),
                Widgets.IconButton("close", Place.At(1804, 16, 92, 88), editor.Close, ButtonStyle.Danger).Named("Close"),
            ],
        };
        return [Widgets.Window(editor, body).With(new UIPopupStackElement(), new UIPopupClose()), buy, reRoll, recolor];
    }

    public void Initialize(MonsterData monsterData, bool playMonsterSpawnSound, bool updateMonsterView)
    {
        _monsterData = monsterData;
        UserData.ValidateSkills(monsterData, assignDefault: true);
        _customizationTab.Initialize(monsterData);
        _customizationTabCanvas.Enabled = true;
        if (updateMonsterView)
            SetupMonsterView(monsterData.SelectedSkinData, playMonsterSpawnSound, GameDataUtils.SpriteOrientation.FRONT);
    }

    public void SetupMonsterView(MonsterSkinData monsterSkinData, bool playSpawn, GameDataUtils.SpriteOrientation orientation)
    {
        _preview.Show();
        _preview.SetMonster(monsterSkinData, orientation).Forget();
    }

    protected override void OnWake()
    {
        _preview.Hide();
        _customizationTab.OnCustomizationDataChangedEvent.Add(() => OnCustomizationChangedEvent.Raise(_monsterData.monsterUID));
    }

    protected override void OnClosed()
    {
        _preview.Hide();
        _customizationTabCanvas.Enabled = false;
    }
}
