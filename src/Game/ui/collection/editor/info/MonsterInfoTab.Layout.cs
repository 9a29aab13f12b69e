/*
 * Lays out the tab on fixed places: the description, three value cards and, in a well below them,
 * the line of evolution. Build creates the tab and fills its text fields, and BuildLine makes the
 * sideways scroller whose content becomes _stages. BuildStage, BuildArrow and BuildNoEvolutionNote
 * make the single pieces that ShowStages later puts into it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterInfoTab
{
    /// <summary>
    /// Shared by stages, arrows and the note, so that they line up in one row. It has to fit into
    /// the well, which is 370 high.
    /// </summary>
    private const float StageHeight = 310;

    public static UIObject Build(out MonsterInfoTab tab)
    {
        // Created first, because the widgets below write their texts into its fields.
        tab = new MonsterInfoTab();
        return new("Info", Place.Fill)
        {
            Components = [tab],
            Children =
            [
                Widgets.Text(Caption.None, Place.At(50, 28, 1112, 170), out tab._descriptionText, 40, align: Alignment.Middle, wraps: true),
                Widgets.StatCard("heart", "MonsterInfoTab_health", Place.At(26, 216, 376, 132), out tab._health),
                Widgets.StatCard("energy", "MonsterInfoTab_energy", Place.At(418, 216, 376, 132), out tab._energy),
                Widgets.StatCard("timer", "MonsterInfoTab_recovery", Place.At(810, 216, 376, 132), out tab._recovery),
                Widgets.Heading("MonsterInfoTab_evolution", Place.At(50, 372, 600, 56)),
                Widgets.Shape(Boxes.Well, Place.At(26, 440, 1160, 370), tab.BuildLine(width: 1148)),
            ],
        };
    }

    /// <summary>In the middle. A line that is too long for the view scrolls.</summary>
    private UIObject BuildLine(float width)
    {
        var view = Widgets.Scroller(Place.Inset(6, 0, 6, 0), out _stages, isSideways: true);
        // The minimum width is that of the view, the well's 1160 less 6 on either side, so 1148. A
        // short line is centred within it, while the fitter lets a longer one grow past it and
        // scroll.
        _stages.With(
            new HorizontalLayout { Spacing = 8, Padding = 18, Alignment = Alignment.Middle },
            new LayoutElement { MinimumWidth = width },
            new ContentFitter { Width = Fit.Preferred });
        return view;
    }

    /// <summary>A stage that is not reached yet shows as a silhouette.</summary>
    private static UIObject BuildStage(string name, Sprite? picture, bool isReached, bool isCurrent)
    {
        // The card tells which stage the monster is at, and the tint and the heading's colour tell
        // whether it is reached. A stage already passed has the plain card but full colours.
        var card = Widgets.Shape(isCurrent ? Boxes.ChosenCard : Boxes.Card, Place.At(0, 0, 264, StageHeight),
            Widgets.Picture(picture, Place.Top(0, 14, 216, 216), out var image),
            Widgets.Heading(Caption.Plain(name), Place.At(12, 236, 232, 52), 36, isReached ? Theme.Ink : Theme.Dim, Alignment.Middle));
        image.Color = isReached ? Color.White : Theme.NightInk.WithAlpha(0.55f);
        return card.Named(name);
    }

    /// <summary>
    /// Stands before the stage it leads to, with the level needed for that step.
    /// </summary>
    private static UIObject BuildArrow(string level) => new("Arrow", Place.At(0, 0, 136, StageHeight))
    {
        Children =
        [
            Widgets.Icon("forward", Place.Centre(0, 24, 64, 64)),
            Widgets.Heading(Caption.Plain(level), Place.Centre(0, -36, 132, 40), 30, Theme.Dim, Alignment.Middle),
        ],
    };

    private static UIObject BuildNoEvolutionNote() =>
        new("NoEvolution", Place.At(0, 0, 600, StageHeight))
        {
            Children = [Widgets.Text("MonsterInfoTab_noEvolution", Place.Inset(40, 0, 0, 0), 36, Theme.Dim, Alignment.Middle, wraps: true)],
        };
}
