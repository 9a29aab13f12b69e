/*
 * Shows the editor's tab for skins and colours in its different states. Build prepares the first
 * monster of the pool with two rolled options, one empty option and a catalog that sells a single
 * skin. It then opens the editor on the tab and, after a short wait, runs the page's step, which
 * calls the tab's click handlers. The colour pickers are the exception and stand on a page without
 * the menu.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The editor's tab for skins and colours, with its popups.</summary>
internal static class SkinPages
{
    private const string Frost = "frost";

    /// <summary>
    /// Looked up anew on each use, so it belongs to the menu of the page shown. It can be used only
    /// once that menu exists.
    /// </summary>
    private static UIMonsterCustomizationTab Tab => SampleMenu.Find<UIMonsterCustomizationTab>();

    private static MonsterData Monster => GameManager.Instance.UserData.MonsterPool[0];

    [Entry("Skins", "Colours")]
    public static SceneObject Colours() => Build(() => Tab.OnChromaOptionClicked(1));

    [Entry("Skins", "Turned")]
    public static SceneObject Turned() => Build(() => Tab.OnTurnMonsterClicked());

    [Entry("Skins", "For sale")]
    public static SceneObject ForSale() => Build(ChooseFrost);

    [Entry("Skins", "Too expensive")]
    public static SceneObject TooExpensive() => Build(() =>
    {
        // Far below the price of 120 that Build sets. The gems are lowered before the choice, so
        // that the tab sees them when it shows the price.
        GameManager.Instance.UserData.Gems = 3;
        ChooseFrost();
    });

    [Entry("Skins", "Purchase")]
    public static SceneObject Purchase() => Build(() =>
    {
        ChooseFrost();
        Tab.OnBuyClicked();
    });

    /// <summary>
    /// Option 3 is the one that Build leaves null; options 1 and 2 are already rolled.
    /// </summary>
    [Entry("Skins", "Roll an empty option")]
    public static SceneObject RollEmpty() => Build(() => Tab.OnChromaReRollButtonClicked(3));

    [Entry("Skins", "Roll without stones")]
    public static SceneObject RollWithoutStones() => Build(() =>
    {
        GameManager.Instance.UserData.RainbowStones = 1;
        Tab.OnChromaReRollButtonClicked(1);
    });

    [Entry("Skins", "Recolouring", Seconds = 2.6f)]
    public static SceneObject Recolouring() => Build(Roll);

    /// <summary>
    /// The same scene as Recolouring, shown over a later stretch of time, when the new colours are
    /// in place.
    /// </summary>
    [Entry("Skins", "Recoloured", StripStart = 3.3f, Seconds = 4.3f)]
    public static SceneObject Recoloured() => Recolouring();

    [Entry("Skins", "Colour pickers")]
    public static SceneObject Pickers()
    {
        var family = GameDataManager.Instance.GetBaseSkinForMonster("2")!;
        var pickers = new UIColorPicker[4];
        // Select is lazy: the pickers are built, and the array filled, only when the panel's list
        // below spreads the rows. That happens before Page is called, so Fill finds them. Going
        // through the rows a second time would build new pickers and replace those in the array.
        // The rows start at 60, 170, 280 and 390.
        var rows = pickers.Select((_, i) => UIColorPicker.Build(Place.At(80, 60 + 110 * i, 560, 72), out pickers[i]));
        return Samples.Page(Fill, Widgets.Panel(Place.Centre(540, 540), [.. rows]));

        void Fill()
        {
            // The index i + 1 gives the pickers the numbers 1 to 4, all for the same family and
            // the same chosen colours.
            for (var i = 0; i < pickers.Length; i++)
                pickers[i].Initialize(family, new("2", family.Id) { color2Index = 1, color3Index = 3 }, i + 1, skinHasColorOptions: true);
        }
    }

    /// <summary>The tab with two rolled options and a skin for sale.</summary>
    private static SceneObject Build(Action then) => SampleMenu.Build(UIClientOffline.TeamTab, open: home =>
    {
        // Without this the player might own the frost skin already, and it would not be for sale.
        GameManager.Instance.UserData.MonsterSkins.Clear();
        GameDataManager.Instance.Catalog =
            [new() { ItemId = ItemIds.MonsterSkinPrefix + Frost, VirtualCurrencyPrices = new() { [Currencies.Gems] = 120 } }];
        Monster.skinGeneratedChromas["base"] = [new("[1,1,2,0,1]"), new("[0,2,1,3,2]"), null];
        var editor = SampleMenu.Find<UIMonsterEditorPopup>();
        editor.Initialize(Monster, playMonsterSpawnSound: false, updateMonsterView: true);
        editor.Open();
        editor.m_TabbedMenu.ChangeToTab(UIMonsterEditorPopup.CustomizationTab);
        // Gives the tab time to build its cells and options, which the steps look up or click.
        home.WaitFor(0.1f, then);
    });

    private static void ChooseFrost()
    {
        var cells = Tab.Object.GetAllInChildren<UISkinCollectionElementPanel>();
        // Needs a cell for the frost skin in the tab; if there were none, Find would return null
        // and this line would throw.
        Tab.OnSkinClicked(cells.Find(cell => cell.Skin!.familySkinDef.Id == Frost)!.data);
    }

    private static void Roll()
    {
        // The click must come first, as it brings up the confirmation whose ReRoll is then
        // answered with a fixed success, so the new colours are the same each time.
        Tab.OnChromaReRollButtonClicked(3);
        HeldRequest.Answer(SampleMenu.Find<UIReRollConfirmationPopup>().ReRoll, new { success = true, message = "[1,2,3,1,0]" });
    }
}
