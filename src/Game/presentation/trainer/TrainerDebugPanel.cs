using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Buttons with which a developer dresses an avatar, and the slider for its age.</summary>
public static class TrainerDebugPanel
{
    public const float Width = 2 * ColumnWidth - Gap;
    public const float Height = 9 * RowHeight;

    private const float ColumnWidth = 320;
    private const float RowHeight = 96;
    private const float Gap = 20;

    private static readonly (string Label, string Id)[] Clothes =
        [("Shirt1", "Shirt1"), ("Shirt2", "Shirt2"), ("Trousers", "Trousers1"), ("Uniform", "Uniform1")];

    private static readonly string[] Features = ["Eyes1", "Eyes2", "Eyebrows1", "Eyebrows2", "Mouth2"];
    private static readonly string[] Moods = ["Worried", "Happy"];

    public static UIObject Build(TrainerView3D view, Place place)
    {
        List<(string Label, Action Click)> actions = [];
        foreach (var (label, id) in Clothes)
        {
            actions.Add(("Equip " + label, () => view.EquipVisual(id).Forget()));
            actions.Add(("Unequip " + label, () => view.UnequipVisual(id)));
        }
        foreach (var id in Features)
            actions.Add((id, () => view.EquipVisual(id).Forget()));
        foreach (var mood in Moods)
            actions.Add((mood, () => view.FaceAnimator.Play(mood)));
        const float lastRow = Height - RowHeight;
        var labelPlace = Place.At(0, lastRow, ColumnWidth - Gap, RowHeight - Gap);
        var ageLabel = Widgets.Heading(Caption.Plain("Adult to kid"), labelPlace, color: Theme.Paper);
        var age = Widgets.Slider(Place.At(ColumnWidth, lastRow + Gap, ColumnWidth - 2 * Gap, 36), out var slider).Named("Age");
        slider.Value = view.AdultKidBlendFactor;
        slider.ValueChanged.Add(value => view.AdultKidBlendFactor = value);
        return new("TrainerDebugPanel", place) { Children = [.. actions.Select(BuildButton), ageLabel, age] };
    }

    private static UIObject BuildButton((string Label, Action Click) action, int index)
    {
        var place = Place.At(index % 2 * ColumnWidth, index / 2 * RowHeight, ColumnWidth - Gap, RowHeight - Gap);
        return Widgets.Button(Caption.Plain(action.Label), place, action.Click, size: 30).Named(action.Label);
    }
}
