using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Sizes the cells of the grid on its object so that its fixed rows fill the height.</summary>
public sealed class UIGridAutoResizeElements : UIComponent
{
    /// <summary>Share of the height.</summary>
    public float verticalSpacingPercentage = 0.1f;

    /// <summary>Share of the vertical spacing.</summary>
    public float horizontalSpacingPercentage = 0.1f;

    /// <summary>If set, the horizontal spacing spreads this number of cells over the width.</summary>
    public int horizontalElementsToFit;

    /// <summary>A cell's width by its height.</summary>
    public float aspectRatio = 0.82f;

    private float _prevRectHeight;

    protected override void OnStep()
    {
        if (Object.Height == _prevRectHeight)
            return;
        _prevRectHeight = Object.Height;
        var grid = Object.Get<GridLayout>()!;
        var spacingY = Object.Height * verticalSpacingPercentage;
        var cellHeight = (Object.Height - spacingY) / grid.ConstraintCount;
        var cellWidth = cellHeight * aspectRatio;
        var spacingX = horizontalElementsToFit > 0
            ? (Object.Width - cellWidth * horizontalElementsToFit) / (horizontalElementsToFit - 1)
            : spacingY * horizontalSpacingPercentage;
        grid.CellSize = new(cellWidth, cellHeight);
        grid.Spacing = new(spacingX, spacingY);
    }
}
