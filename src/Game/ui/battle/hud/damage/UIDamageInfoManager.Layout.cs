using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIDamageInfoManager
{
    /// <summary>World units from a monster's centre to the top of its head.</summary>
    private const float HeadHeight = 1.3f;

    /// <summary>
    /// Numbers stand beside the monster, on the side away from its opponent. The own monster is nearer to the camera, so the same
    /// distance on the screen takes fewer world units.
    /// </summary>
    public static UIDamageInfoManager Build(UIObject damageInfos, bool isLocal)
    {
        var manager = new UIDamageInfoManager
        {
            _damageInfos = damageInfos,
            _koText = new() { offset = new(0, HeadHeight, 0) },
            positionOffset = isLocal ? new(-1.7f, 0.9f, 0) : new(2.7f, 0.3f, 0),
            spaceRadius = 272,
        };
        var sign = new UIObject("Sign", Place.At(0, isLocal ? -100 : -165, 280, 120))
        {
            Components = [new GroupFader(), new ClipPlayer(BattleMotions.KnockOut) { PlaysOnActivation = true }],
            Children =
            [
                Widgets.Icon("ko", Place.At(0, 0, 120, 120)),
                Widgets.Heading("UIDamageInfoManager_ko", Place.At(110, 10, 170, 100), 84, Theme.Waiting, Alignment.Middle, outlined: true),
            ],
        };
        // The sign stays above the controls and below the cast bars. Over a far monster it reaches up over those, and leaves the right
        // side to the numbers.
        var mark = new UIObject("KnockOut", Place.Centre(280, 20) with { Pivot = new(isLocal ? 0.5f : 0.7f, 0) })
        {
            Components = [manager._koText, new UIKeepInScreen(), new SelfDisable { timeOut = BattleMotions.KnockOut.Length }],
            Children = [sign],
        };
        mark.Inactive().SetParent(damageInfos, keepPlace: false);
        return manager;
    }
}
