using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An aura that thickens, and a tint that deepens, with each refresh of its buff.</summary>
public class FuryChargeVisuals : LingeringPrefabFX
{
    /// <summary>By how much each charge multiplies the particles.</summary>
    public float stepMultiplier = 1.2f;

    /// <summary>The tint of each charge, at least one. Further charges keep the last.</summary>
    public Color[] chargeColors = [Color.White];

    private ParticleSystem? _particles;
    private float _originalRate;
    private int _currentCharge;
    private Guid _colorStackUID;

    protected override void OnPrefabSpawned()
    {
        _particles = mInstancedGO!.GetInChildren<ParticleSystem>(includeInactive: true);
        _originalRate = _particles?.RateFactor ?? 1;
        ShowCharge(0);
    }

    protected override void CustomRestart()
    {
        _particles?.RateFactor *= stepMultiplier;
        ShowCharge(Math.Min(_currentCharge + 1, chargeColors.Length - 1));
    }

    protected override void CustomViewReplaced() => ShowCharge(_currentCharge);

    protected override void CustomStop()
    {
        base.CustomStop();
        _particles?.RateFactor = _originalRate;
        _particles = null;
        CasterMonsterView?.RemoveColorTint(_colorStackUID);
    }

    private void ShowCharge(int charge)
    {
        _currentCharge = charge;
        if (CasterMonsterView is not { } view)
            return;
        view.RemoveColorTint(_colorStackUID);
        _colorStackUID = view.AddColorTint(chargeColors[charge]);
    }
}
