/*
 * Holds two pool cells as one column of the reusable list. The list gives the column a new pair of
 * entries through UpdateContent as it scrolls, while the cells themselves stay the same.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A column of the pool: two cells above each other.</summary>
public sealed class UIMonsterPoolBaseCell : BaseCell
{
    private UIMonsterPoolPanel _pool;
    private UIMonsterElementPanel _panelTop;
    private UIMonsterElementPanel _panelBottom;

    public static UIObject Build(UIMonsterPoolPanel pool, UIMonsterTeamPanel team)
    {
        var column = new UIMonsterPoolBaseCell { _pool = pool };
        // The height is that of two cells and their gap: 174 + 16 + 174 = 364.
        return new("Column", Place.At(0, 0, 320, 364))
        {
            Components = [column],
            Children =
            [
                UIMonsterElementPanel.BuildPoolCell(Place.At(0, 0, 320, 174), team, pool.Object, out column._panelTop),
                UIMonsterElementPanel.BuildPoolCell(Place.At(0, 190, 320, 174), team, pool.Object, out column._panelBottom),
            ],
        };
    }

    public override void UpdateContent(object data)
    {
        var column = (PoolDataColumn)data;
        Show(_panelTop, column.dataTop);
        Show(_panelBottom, column.dataBottom);
    }

    protected override void OnWake()
    {
        // Done once per column and not with each new content, because AddCell adds handlers that
        // would otherwise pile up.
        _pool.AddCell(_panelTop);
        _pool.AddCell(_panelBottom);
    }

    private static void Show(UIMonsterElementPanel cell, MonsterCollectionData? entry)
    {
        // With an odd number of entries the last column has no bottom one. Its cell is hidden, and
        // SetData(null) also makes it forget the monster it held.
        cell.Object.Active = entry != null;
        cell.SetData(entry);
    }
}
