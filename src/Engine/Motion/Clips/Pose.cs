namespace MonsterFive.Engine;

/// <summary>What all clips of one player do to its objects together.</summary>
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

    /// <summary>Eases over from the present pose to whatever comes.</summary>
    public void Leave(float seconds)
    {
        if (seconds <= 0)
            return;
        _blend = seconds;
        _blended = 0;
        foreach (var part in _parts)
            part.Leave();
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
