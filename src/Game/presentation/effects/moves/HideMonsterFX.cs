namespace MonsterFive;

/// <summary>Hides the caster's drawing for as long as it runs.</summary>
public class HideMonsterFX : BaseFX
{
    protected override void CustomStart() => CasterMonsterView?.HideSprite();

    protected override void CustomViewReplaced() => CustomStart();

    /// <summary>A monster that falls underground is seen falling.</summary>
    protected override void CustomMonsterStateChanged(StateTags newState)
    {
        if (newState == StateTags.DEAD)
            OnStop();
    }

    protected override void CustomStop() => CasterMonsterView?.ShowSprite();
}
