/*
 * Adds a tint to the caster's view and removes it by the returned Guid.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tints the caster. Of several tints the newest shows.</summary>
public class ColorChangeFX : BaseFX
{
    public Color color;

    private Guid _colorStackGuid;

    protected override void CustomStart() => _colorStackGuid = CasterMonsterView?.AddColorTint(color) ?? Guid.Empty;

    /// <summary>
    /// The new view has no tint yet; its Guid replaces the old one.
    /// </summary>
    protected override void CustomViewReplaced() => CustomStart();

    protected override void CustomStop() => CasterMonsterView?.RemoveColorTint(_colorStackGuid);
}
