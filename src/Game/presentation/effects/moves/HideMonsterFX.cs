namespace MonsterFive;

/// <summary>Hides the caster's drawing for as long as it runs.</summary>
public class HideMonsterFX : BaseFX
{
    protected override void CustomStart() => CasterMonsterView?.HideSprite();

    protected override void CustomViewReplaced() => CustomStart();

    protected override void CustomStop() => CasterMonsterView?.ShowSprite();
}
