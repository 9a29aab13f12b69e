/*
 * Shows up to six colour swatches for one colour slot and reports clicks on them. Build creates
 * the picker together with its swatch objects, so both arrays are filled before Initialize writes
 * to them. Initialize takes the colours and the present choice from the chroma that the skin data
 * names. A click then moves the selection frame and raises the event; the picker does not write
 * the choice into the skin data, which is left to the listener.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A row of swatches: the colours from which one of a skin's four colour slots can choose.</summary>
public sealed class UIColorPicker : UIComponent
{
    private const int Swatches = 6;
    private const float Side = 72;
    private const float Gap = 24;

    private readonly Box[] _colorImages = new Box[Swatches];
    private readonly UIObject[] _selectionFrames = new UIObject[Swatches];

    private int _colorIndex;
    private int _selectedColorIndex = -1;

    /// <summary>With the slot, 1 to 4, and the position of the chosen colour in its list.</summary>
    public GameEvent<int, int> OnColorIndexChangedEvent { get; } = new();

    public static UIObject Build(Place place, out UIColorPicker picker)
    {
        picker = new();
        return new("ColorPicker", place)
        {
            Components = [picker],
            Children = [.. Enumerable.Range(0, Swatches).SelectMany(picker.BuildSwatch)],
        };
    }

    /// <param name="colorIndex">The slot, 1 to 4.</param>
    public void Initialize(FamilySkinDef? familySkinDef, MonsterSkinData? skinData, int colorIndex, bool skinHasColorOptions)
    {
        _colorIndex = colorIndex;
        // Without colours this stays -1. No swatch has that position, so UpdateSelection then
        // hides all the frames.
        _selectedColorIndex = -1;
        List<Color> colors = [];
        if (skinHasColorOptions && familySkinDef != null && skinData is { skinId.Length: > 0 })
        {
            var chroma = familySkinDef.SkinDefs[skinData.monsterRaceId].GetChroma(skinData.chromaIndex);
            (colors, _selectedColorIndex) = colorIndex switch
            {
                1 => (chroma.color1, skinData.color1Index),
                2 => (chroma.color2, skinData.color2Index),
                3 => (chroma.color3, skinData.color3Index),
                _ => (chroma.color4, skinData.color4Index),
            };
        }
        // All six are visited because the picker can be filled again: with 4 colours, swatches 0
        // to 3 are shown and 4 and 5 are hidden.
        for (var i = 0; i < Swatches; i++)
        {
            _colorImages[i].Object.Active = i < colors.Count;
            if (i < colors.Count)
                _colorImages[i].Style = Boxes.Badge with { Fill = colors[i].WithAlpha(1) };
        }
        UpdateSelection();
    }

    public void UpdateSelection()
    {
        for (var i = 0; i < Swatches; i++)
            _selectionFrames[i].Active = i == _selectedColorIndex;
    }

    public void OnColorClicked(SceneObject swatch)
    {
        // One handler serves all the swatches, so the position is found by the clicked object. For
        // an object that is not among them the former selection stays and is raised again.
        if (Array.FindIndex(_colorImages, image => image.Object == swatch) is >= 0 and var index)
            _selectedColorIndex = index;
        UpdateSelection();
        OnColorIndexChangedEvent.Raise(_colorIndex, _selectedColorIndex);
    }

    private UIObject[] BuildSwatch(int index)
    {
        // The frame and its swatch share this place. Swatches start 96 apart, 72 for the side and
        // 24 for the gap, so index 2 stands at 192.
        var place = Place.At(index * (Side + Gap), 0, Side, Side);
        var clickable = new UIClickable();
        clickable.OnClickEvent.Add(OnColorClicked);
        return
        [
            _selectionFrames[index] = new("Selected", place)
            {
                Active = false,
                Children = [Widgets.Ring(10, Side / 2, Theme.Ink), Widgets.Ring(6, Side / 2, Theme.Yes)],
            },
            new($"Color{index + 1}", place)
            {
                Components = [_colorImages[index] = new(Boxes.Badge), new HitArea(), clickable, CustomButton.ForOption()],
            },
        ];
    }
}
