/*
 * Assembles a monster's status panel, mirrored by side, and wires its bars. The panel object comes
 * first because the face builders write into its fields; the bars are added afterwards, once their
 * faces exist. Health uses a bar that leaves a trail, while changing and casting use temporary
 * bars that start hidden.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterPanel
{
    /// <summary>Below the panel the cast bar stands on the inner side and the buffs on the outer.</summary>
    /// <param name="damageInfos">The canvas for the damage numbers over the monster.</param>
    public static UIObject Build(Place place, bool isLocal, UIObject damageInfos, out UIMonsterPanel panel)
    {
        panel = new UIMonsterPanel { _damageInfo = UIDamageInfoManager.Build(damageInfos, isLocal) };
        // Both temporary bars share this place. Locally it spans 378 to 818 beside buffs at 10 to
        // 350; for the enemy it spans 10 to 450 beside buffs at 478 to 818.
        var castPlace = Place.At(isLocal ? 378 : 10, 144, 440, 84);
        var tapHint = isLocal ? ("UIMonsterPanel_tapAgain", "hand") : ("UIMonsterPanel_enemyTapsAgain", "info");
        var buffs = new GridLayout
        {
            CellSize = new(UIBuffIcon.Side),
            Spacing = new(12, 26),
            Alignment = isLocal ? Alignment.UpperLeft : Alignment.UpperRight,
        };
        var item = panel.BuildPanel(isLocal ? "PlayerMonster" : "EnemyMonster", place, BattleMotions.FromAbove, takesHits: false,
        [
            Widgets.Shape(Boxes.Glass, Place.Fill),
            BarFace.Build(Place.At(10, 62, 808, 60), out var health, isLocal ? Theme.Health : Theme.Foe, hasTrail: true).Named("Health"),
            Widgets.Value(Place.At(38, 62, 220, 60), out panel._nameText, 34, Alignment.MiddleLeft),
            Widgets.Value(Place.At(266, 62, 100, 60), out panel._levelText, 28, Alignment.MiddleLeft),
            Widgets.Value(Place.At(572, 62, 220, 60), out var points, 34, Alignment.MiddleRight),
            panel._buffPanelRoot = new UIObject("BuffsPanel", Place.At(isLocal ? 10 : 478, 144, 340, 160)) { Components = [buffs] },
            CastFace.BuildChange(castPlace, "UIMonsterPanel_changing", out var change),
            CastFace.Build(castPlace, out panel._cast, tapHint),
        ]);
        panel._damageMarker = health.Object.Get<UIBarDamageMarker>()!;
        // The bar must sit on the same object as the damage marker, because UIBar looks it up
        // there when the value changes.
        panel._hpBar = health.Object.Add(new UIBar { Face = health, ValueText = points, showMaxVal = true, autoUpdate = false });
        panel._changeBar = AddTimeBar(change);
        panel.attackBar = AddTimeBar(panel._cast);
        return item.With(panel._damageInfo);
    }

    /// <summary>
    /// Inverted, a remaining time of 0.5 out of 2 fills the bar to 0.75.
    /// </summary>
    private static UIBar AddTimeBar(CastFace face) =>
        face.Object.Add(new UIBar { Face = face.Progress, Frame = face, invertValue = true, startHidden = true });
}
