namespace MonsterFive.Engine;

/// <summary>
/// Takes part in the four passes of a layout: widths are measured from the innermost object outwards, then placed from the
/// outermost inwards, then the same for heights.
/// </summary>
internal interface ILayoutController
{
    void Measure(Axis axis);

    void Place(Axis axis);
}
