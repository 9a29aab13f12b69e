/*
 * Lists the battle styles that the monster's race can learn and applies the one that the player
 * picks. Initialize fills one panel for each of the race's rows and describes the current style
 * above them. A tap on an open panel comes back through OnStyleSelected, which writes styleID into
 * the monster's data and runs Initialize again, so that marks and header follow. _stylePanels only
 * grows, and its panels are reused for the next monster.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The choice of the monster's battle style: the rule that readies its turbo skill.</summary>
public sealed partial class UIMonsterStyleTab : UIComponent
{
    private readonly List<UIStyleElementPanel> _stylePanels = [];

    private UIObject _currentStylePanel;
    private Image _currentStyleIcon;
    private RichText _currentStyleName;
    private RichText _currentStyleDescription;
    private UIObject _stylePool;
    private MonsterData _monsterData;

    public void Initialize(MonsterData monsterData)
    {
        var data = GameDataManager.Instance;
        var rows = data.StyleLearningDefs.FindAll(row => row.MonsterRaceID == monsterData.monsterRaceID);
        _monsterData = monsterData;
        // Adds only the panels that are lacking. With 4 panels and 3 rows none is built, and the
        // loop below switches the fourth off.
        while (_stylePanels.Count < rows.Count)
        {
            UIStyleElementPanel.Build(out var added).SetParent(_stylePool, keepPlace: false);
            _stylePanels.Add(added);
        }
        // Lower cells, so that the next row shows that there is more.
        _stylePool.Get<GridLayout>()!.CellSize = new(
            UIStyleElementPanel.Width, rows.Count > 2 ? UIStyleElementPanel.LowHeight : UIStyleElementPanel.Height);
        foreach (var (index, panel) in _stylePanels.Index())
        {
            panel.Object.Active = index < rows.Count;
            if (index < rows.Count)
                panel.Initialize(this, rows[index].StyleId, rows[index].MinLevel, monsterData);
        }

        _currentStylePanel.Active = rows.Exists(row => row.StyleId == monsterData.styleID);
        if (data.BattleStyleDefs.Find(style => style.id == monsterData.styleID) is not { } current)
            return;
        _currentStyleIcon.Sprite = data.GetSpriteForStyle(current.id);
        _currentStyleName.Text = LocalizationManager.GetLocalizedValue(current.displayName);
        _currentStyleDescription.Text = LocalizationManager.GetLocalizedValue(current.description);
    }

    public void OnStyleSelected(int styleId)
    {
        _monsterData.styleID = styleId;
        Initialize(_monsterData);
        // Comes after Initialize, so that the icon that pops is already the new one.
        _currentStyleIcon.Object.CustomPlayAnimation(Chosen, ClipEnd.Stop);
    }
}
