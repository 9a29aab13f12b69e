namespace MonsterFive.Engine;

/// <summary>The movements of all clips of one player, added up.</summary>
internal sealed class Pose
{
    private readonly List<PosePart> _parts = [];
    private double _blend;
    private double _blended;

    public PosePart GetPart(AnimatedValue value)
    {
        var part = _parts.Find(part => part.Value == value);
        if (part == null)
            _parts.Add(part = new PosePart(value));
        return part;
    }

    /// <summary>Starts a cross-fade from the current pose to the next one.</summary>
    public void BeginBlend(float seconds)
    {
        if (seconds <= 0)
            return;
        _blend = seconds;
        _blended = 0;
        foreach (var part in _parts)
            part.BeginBlend();
    }

    public void Advance(double seconds) => _blended += seconds;

    public void Show()
    {
        var share = _blended < _blend ? Ease.OutQuad.Apply((float)(_blended / _blend)) : 1;
        foreach (var part in _parts)
            part.Show(share);
    }

    public void Restore()
    {
        _blend = 0;
        foreach (var part in _parts)
            part.Restore();
    }
}
