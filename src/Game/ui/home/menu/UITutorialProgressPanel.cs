/*
 * Builds a pill with a title on the left 45 percent of its width and a bar on the rest. Assigning
 * CurrentAcademicBattles redraws the bar at once, so Build has to create the bar before it sets
 * the first value.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows how many of the tutorial's battles the player has won.</summary>
public sealed class UITutorialProgressPanel : UIComponent
{
    /// <summary>
    /// A change here shows only at the next assignment of CurrentAcademicBattles.
    /// </summary>
    public int maxAcademicBattles = 5;

    private BarFace _progressBar;

    public int CurrentAcademicBattles
    {
        get;
        set
        {
            field = value;
            _progressBar.Label.Text = $"{value}/{maxAcademicBattles}";
            // The cast prevents an integer division: 2 of 5 gives 0.4 instead of 0.
            _progressBar.Value = (float)value / maxAcademicBattles;
        }
    }

    public static UIObject Build(Place place, out UITutorialProgressPanel panel)
    {
        var (width, height) = place.GetFixedSize();
        panel = new UITutorialProgressPanel();
        var titlePlace = Place.At(22, 0, width * 0.45f - 30, height);
        var item = Widgets.Shape(Boxes.Pill, place,
            Widgets.Text("UITutorialProgressPanel_title", titlePlace, height * 0.46f, Color.White, Alignment.Middle),
            BarFace.Build(Place.At(width * 0.45f, 8, width * 0.55f - 8, height - 16), out panel._progressBar));
        panel._progressBar.Color = Theme.Press;
        panel.CurrentAcademicBattles = 0;
        return item.With(panel).Named("TutorialProgress");
    }
}
