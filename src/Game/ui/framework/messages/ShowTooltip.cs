using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows a text of the language files as a tooltip at its object's edge; bind <see cref="Show"/> to a button.</summary>
public sealed class ShowTooltip : UIComponent
{
    public string localizedStringKey = "";
    public UITooltipSystem.PositionMode positionMode;

    /// <summary>The tooltip stays between its sides; none for the screen.</summary>
    public UIObject? container;

    public void Show()
    {
        Vector2 edge = positionMode switch
        {
            UITooltipSystem.PositionMode.Top => new(0.5f, 1),
            UITooltipSystem.PositionMode.Bottom => new(0.5f, 0),
            _ => new(0, 0.5f),
        };
        var point = Object.ToScreenPoint(Object.LocalRect.At(edge));
        UITooltipSystem.Show(Object, point, LocalizationManager.GetLocalizedValue(localizedStringKey), positionMode, container);
    }
}
