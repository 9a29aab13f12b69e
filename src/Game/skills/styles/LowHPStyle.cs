namespace MonsterFive;

/// <summary>Ready once its monster has lost more than half of its hit points.</summary>
public sealed class LowHPStyle : StyleController
{
    private const float Threshold = 0.5f;

    /// <summary>1 without a monster.</summary>
    private float Health => Monster is { maxHP: > 0 } monster ? (float)monster.CurHP / monster.maxHP : 1;

    public override float GetProgress() => IsActivated ? 1 : Math.Clamp((1 - Health) / (1 - Threshold), 0, 1);

    protected override void OnUpdate(float dt, float dtScaled)
    {
        if (Health >= Threshold)
            return;
        ActivateStyle();
        ShouldBeUpdated = false;
    }
}
