/*
 * Activates at once if the battle is younger than the limit, then checks each update until the
 * limit passes, deactivates and stops updating.
 */
namespace MonsterFive;

/// <summary>Ready at the beginning of the battle only.</summary>
public sealed class ImpatientStyle : StyleController
{
    /// <summary>Seconds.</summary>
    private const float TimeLimit = 10;

    /// <summary>
    /// False without a monster or a battle, so the style can activate before a battle is known.
    /// </summary>
    private bool IsTooLate => Monster?.CurrentBattle is { CurrentBattleTime: >= TimeLimit };

    public override float GetProgress() => Monster == null || IsTooLate ? 0 : 1;

    protected override void OnInit()
    {
        if (!IsTooLate)
            ActivateStyle();
    }

    protected override void OnUpdate(float dt, float dtScaled)
    {
        if (!IsTooLate)
            return;
        DeactivateStyle();
        ShouldBeUpdated = false;
    }
}
