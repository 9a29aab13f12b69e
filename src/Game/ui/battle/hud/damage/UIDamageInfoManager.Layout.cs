using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIDamageInfoManager
{
    /// <summary>
    /// Numbers stand beside the monster, on the side away from its opponent. The own monster is nearer to the camera, so the same
    /// distance on the screen takes fewer world units.
    /// </summary>
    public static UIDamageInfoManager Build(UIObject damageInfos, bool isLocal)
    {
        var manager = new UIDamageInfoManager
        {
            _damageInfos = damageInfos,
            _koText = new(),
            positionOffset = isLocal ? new(-1.7f, 0.9f, 0) : new(2.7f, 0.3f, 0),
            spaceRadius = 272,
        };
        var sign = new UIObject("Sign", Place.At(0, -120, 240, 240))
        {
            Components = [new GroupFader(), new ClipPlayer(BattleMotions.KnockOut) { PlaysOnActivation = true }],
            Children =
            [
                Widgets.Icon("ko", Place.At(45, 0, 150, 150)),
                Widgets.Heading("UIDamageInfoManager_ko", Place.At(0, 140, 240, 100), 96, Theme.Waiting, Alignment.Middle, outlined: true),
            ],
        };
        // It is the sign's lower half: the word stays above the controls, and the icon may reach up over a far monster.
        var mark = new UIObject("KnockOut", Place.Centre(240, 120) with { Pivot = new(0.5f, 1) })
        {
            Components = [manager._koText, new UIKeepInScreen(), new SelfDisable { timeOut = BattleMotions.KnockOut.Length }],
            Children = [sign],
        };
        mark.Inactive().SetParent(damageInfos, keepPlace: false);
        return manager;
    }
}
