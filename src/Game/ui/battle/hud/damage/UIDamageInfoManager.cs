using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

using DamageEventData = MonsterController.DamageEventData;
using DamageFlags = MonsterController.DamageEventData.DamageFlags;

/// <summary>Lets a number fly up beside a monster for all that happens to it, and marks its knock-out.</summary>
public sealed partial class UIDamageInfoManager : UIComponent
{
    private const int PreparedMarkers = 6;

    /// <summary>The length in canvas units at which a column of numbers starts at its top again.</summary>
    private const float MaxDrop = 4 * UIDamageMarker.Height;

    /// <summary>Canvas units between the two columns that numbers form while several are shown.</summary>
    public float spaceRadius;

    /// <summary>World units from the monster's centre, as team 0 sees it.</summary>
    public Vector3 positionOffset;

    public string healFormat = "<color=green>{0}</color>";
    public string energyFormat = "<color=#2a9ef5>+{0}</color>";
    public string damageAbsortionFormat = "<color=#D634FF>{0}</color>";
    public string damageFormat = "<color=white>{0}</color>";

    private readonly Queue<DamageEventData> _damageMessages = new();

    /// <summary>The lowest number of each column, while it is up.</summary>
    private readonly UIDamageMarker?[] _lowestMarkers = new UIDamageMarker?[2];

    private UIObject _damageInfos;
    private UIFollowTransform _koText;
    private SimplePool _damageTextPool;
    private MonsterController? _monster;
    private BattleView? _battleView;

    /// <summary>The latest miss, while it is up, and the point that it stands at.</summary>
    private UIDamageMarker? _lastMiss;
    private Vector3 _missPoint;

    public void Initialize(MonsterController monster)
    {
        if (Player.LocalPlayerTeam == 1)
            positionOffset.X = -positionOffset.X;
        _monster = monster;
        _battleView = Scenes.Find<BattleView>();
        _damageTextPool = new(new(UIDamageMarker.Build), PreparedMarkers, parent: _damageInfos);
        monster.MonsterDiedEvent += OnMonsterDied;
        monster.monsterReloadedEvent += OnMonsterReloaded;
        monster.EventDamageReceived += _damageMessages.Enqueue;
        OnMonsterReloaded();
    }

    public void OnMonsterDied(MonsterController monster) => _koText.Object.Active = true;

    public void OnMonsterReloaded()
    {
        _koText.target = _monster;
        // On a slow machine the sign's clip lags behind the server, and would still cover the next monster.
        if (_monster is { CurHP: > 0 })
            _koText.Object.Active = false;
    }

    public IMonsterView? GetMonsterView() => _monster == null ? null : _battleView?.GetMonsterView(_monster);

    /// <summary>Has nothing to do: each marker follows the monster by itself.</summary>
    public void UpdatePosition() { }

    protected override void OnStep()
    {
        while (_damageMessages.Count > 0 && GetMonsterView() is { } view)
            Show(_damageMessages.Dequeue(), view);
    }

    private static string GetRedText(string key) => $"<color=#d83c34>{LocalizationManager.GetLocalizedValue(key)}</color>";

    private static Sprite? GetIcon(DamageEventData data)
    {
        if (data.customIconIndex != -1)
            return GameDataManager.SkillIcons.ElementAtOrDefault(data.customIconIndex);
        if (data.skillOrBuffId == -1)
            return null;
        if (data.HasFlag(DamageFlags.FromSkill))
            return GameDataManager.Instance.GetIconForSkill(data.skillOrBuffId);
        return data.HasFlag(DamageFlags.FromBuff) ? GameDataManager.Instance.GetIconForBuff(data.skillOrBuffId) : null;
    }

    /// <summary>Where the blow missed: the monster itself has moved on.</summary>
    private static Vector3 GetMissPoint(DamageEventData data, IMonsterView view) =>
        data.HasFlag(DamageFlags.Positioned) && float.IsFinite(data.customPosition.LengthSquared())
            ? data.customPosition
            : (view.GetOriginTransform()?.Position ?? Vector3.Zero) + Vector3.UnitY * Arena.MonsterCentre;

    private void Show(DamageEventData data, IMonsterView view)
    {
        // The cast bar shows an interruption.
        if ((data.amount < 0 && !data.IsPrice) || data.HasFlag(DamageFlags.Interrupted))
            return;
        ForgetFinishedMarkers();
        var marker = _damageTextPool.Get()!.Get<UIDamageMarker>()!;
        var isDodged = data.HasFlag(DamageFlags.Dodged);
        var isCritical = !isDodged && data.HasFlag(DamageFlags.Critical);
        marker.SetAmountText(isDodged ? GetRedText("UIDamageInfoManager_miss") : string.Format(GetFormat(data), Math.Abs(data.amount)));
        marker.SetConditionText(isCritical ? GetRedText("UIDamageInfoManager_critical") : "");
        marker.SetIcon(GetIcon(data));
        marker.IsLarge = isCritical;
        PutInColumn(marker);
        if (isDodged)
            PlaceMiss(marker, GetMissPoint(data, view));
        else
            marker.Follow(_monster!, positionOffset);
    }

    /// <summary>Misses that are shown together share the first one's point: columns around different points would overlap.</summary>
    private void PlaceMiss(UIDamageMarker marker, Vector3 point)
    {
        if (_lastMiss == null)
            _missPoint = point;
        _lastMiss = marker;
        marker.StayAt(_missPoint + positionOffset);
    }

    private void ForgetFinishedMarkers()
    {
        if (_lastMiss is { Object.Active: false })
            _lastMiss = null;
        for (var column = 0; column < _lowestMarkers.Length; column++)
        {
            if (_lowestMarkers[column] is { Object.Active: false })
                _lowestMarkers[column] = null;
        }
    }

    /// <summary>Starts a number below the earlier ones of the emptier column.</summary>
    private void PutInColumn(UIDamageMarker marker)
    {
        var leftDrop = marker.GetDropToClear(_lowestMarkers[0]);
        var rightDrop = marker.GetDropToClear(_lowestMarkers[1]);
        var column = leftDrop <= Math.Max(rightDrop, UIDamageMarker.Height) ? 0 : 1;
        var drop = column == 0 ? leftDrop : rightDrop;
        marker.Shift(column * spaceRadius, drop <= MaxDrop ? drop : 0);
        _lowestMarkers[column] = marker;
    }

    private string GetFormat(DamageEventData data)
    {
        if (data.HasFlag(DamageFlags.Heal))
            return data.IsPrice ? damageFormat : healFormat;
        if (data.HasFlag(DamageFlags.Energy))
            return energyFormat;
        return data.HasFlag(DamageFlags.DamageAbsortion) ? damageAbsortionFormat : damageFormat;
    }
}
