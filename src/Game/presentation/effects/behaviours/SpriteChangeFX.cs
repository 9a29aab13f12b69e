/*
 * Requests the sprite by SpriteName at the start and for each replaced view, and undoes only that
 * sprite when it stops.
 */
namespace MonsterFive;

/// <summary>Shows one of the caster's secondary sprites.</summary>
public class SpriteChangeFX : BaseFX
{
    public string SpriteName = "";

    protected override void CustomStart() => CasterMonsterView?.ChangeToSecondarySprite(SpriteName);

    protected override void CustomViewReplaced() => CustomStart();

    protected override void CustomStop()
    {
        // A different sprite set in the meantime stays.
        if (CasterMonsterView is { } view && view.IsUsingSprite(SpriteName))
            view.ChangeToMainSprite();
    }
}
