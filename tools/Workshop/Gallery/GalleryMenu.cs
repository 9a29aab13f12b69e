/*
 * Builds the gallery's menu: the groups on the left, the pages of the chosen group on the right.
 * The choice lives in a static field, and the menu itself is built anew at each load. Choosing a
 * group therefore sets the field and reloads the scene, while choosing a page goes to
 * Browser.Show.
 */
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>All pages to choose from, group by group.</summary>
internal static class GalleryMenu
{
    /// <summary>Stays chosen while a page is looked at.</summary>
    private static string _group = Entries.All[0].Group;

    public static UIObject Build()
    {
        var page = new UIObject("Menu", Place.Fill)
        {
            Components = [new Canvas()],
            Children =
            [
                Widgets.Ground(),
                Widgets.PageTitle(Caption.Plain("Gallery")),
                Widgets.Text(
                    Caption.Plain("On a page, the arrow keys turn to the next one and Escape leads back here."),
                    Place.At(372, 34, 1524, 68),
                    color: Theme.Soft,
                    align: Alignment.MiddleRight),
                Widgets.List(Place.At(24, 128, 330, 952), out _, 14,
                    [.. Entries.All.Select(entry => entry.Group).Distinct().Select(BuildGroup)]),
                Widgets.Panel(Place.At(372, 128, 1524, 928)),
                Widgets.Grid(Place.At(408, 164, 1452, 856), out var pages, 466, 96, 27,
                    [.. Entries.All.Where(entry => entry.Group == _group).Select(BuildPage)]),
            ],
        };
        // Added afterwards, because the grid's inner object is known only once Widgets.Grid has
        // returned it.
        pages.Add(new EnterInTurn());
        return page;
    }

    private static UIObject BuildGroup(string group)
    {
        var item = Widgets.Choice(Caption.Plain(group), Place.At(0, 0, 330, 78), out var button, 34, Choose);
        // The group that is already open cannot be pressed, which spares a reload without effect.
        button.Interactable = group != _group;
        return item;

        void Choose()
        {
            // Has to come before the load, since Build reads the field to pick the pages.
            _group = group;
            Scenes.Load(Scenes.Current);
        }
    }

    private static UIObject BuildPage(Entry entry) =>
        Widgets.Button(Caption.Plain(entry.Name), Place.At(0, 0, 466, 96), () => Browser.Show(entry), ButtonStyle.Calm, size: 34);
}
