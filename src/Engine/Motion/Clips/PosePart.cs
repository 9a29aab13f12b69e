namespace MonsterFive.Engine;

/// <summary>One value of a <see cref="Pose"/>.</summary>
internal sealed class PosePart(AnimatedValue value)
{
    private ClipValue? _next;
    private ClipValue? _shown;
    private ClipValue _left;

    public AnimatedValue Value => value;

    public void Add(ClipValue movement) => _next = _next is { } one ? value.Property.Join(one, movement) : movement;

    /// <summary>Takes the current movement as the start of a cross-fade.</summary>
    public void BeginBlend() => _left = _shown ?? value.Property.Neutral ?? default;

    /// <summary>Moves the value by what was added; by nothing, if nothing was.</summary>
    /// <param name="share">Progress of the cross-fade, 0 to 1.</param>
    public void Show(float share = 1)
    {
        var next = _next;
        _next = null;
        if (share < 1 && value.Property.Neutral is { } neutral)
            next = ClipValue.Lerp(_left, next ?? neutral, share);
        if (next is { } movement)
            value.Move(movement);
        else
            Restore();
        _shown = next;
    }

    public void Restore()
    {
        if (_shown != null)
            value.Restore();
        _shown = null;
    }
}
