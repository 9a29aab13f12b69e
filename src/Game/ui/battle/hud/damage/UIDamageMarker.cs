using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One number, which rises and fades each time its object becomes active, and then goes back to its pool.</summary>
public sealed class UIDamageMarker : UIFollowTransform
{
    public const float Height = 84;
    private const float Width = 240;
    private const float LargeScale = 1.3f;

    /// <summary>A large number needs this much more room above, for its note and since it rises further.</summary>
    private const float LargeHeadroom = 86;

    /// <summary>Between the middles of two numbers side by side.</summary>
    private const float MinDistance = 200;

    /// <summary>Canvas units a second at which a number makes way for another.</summary>
    private const float EvasionSpeed = 900;

    /// <summary>All markers that are shown, for both monsters, oldest first.</summary>
    private static readonly List<UIDamageMarker> Shown = [];

    private UIObject _slot;
    private HitFace _face;
    private Vector2 _start;

    /// <summary>How far it has moved down from its start to avoid older ones.</summary>
    private float _evasion;

    public bool IsLarge { get; set; }

    private float Scale => IsLarge ? LargeScale : 1;

    /// <summary>The number's middle, in the canvas that all share.</summary>
    private Vector2 Middle => (Object.LocalPosition + _slot.LocalPosition + _face.Object.LocalPosition * Scale).AsVector2();

    /// <summary>The object follows the monster, the slot in it avoids other numbers, and the face in the slot rises.</summary>
    public static UIObject Build()
    {
        var marker = new UIDamageMarker();
        var face = HitFace.Build(Place.Centre(Width, Height), out marker._face)
            .With(new ClipPlayer(Motions.Damage) { PlaysOnActivation = true });
        marker._slot = new("Slot", Place.Centre(Width, Height)) { Children = [face] };
        return new("DamageMarker", Place.Centre(Width, Height))
        {
            Components = [marker, new UIKeepInScreen(), new SelfDisable { timeOut = Motions.Damage.Length }],
            Children = [marker._slot],
        };
    }

    public void SetAmountText(string text) => _face.Amount.Text = text;

    public void SetConditionText(string text) => _face.Note.Text = text;

    public void SetIcon(Sprite? sprite)
    {
        _face.Icon.Enabled = sprite != null;
        _face.Icon.Sprite = sprite;
    }

    /// <summary>How many canvas units below its usual start this number must begin to avoid an earlier one.</summary>
    public float GetDropToClear(UIDamageMarker? earlier)
    {
        if (earlier == null)
            return 0;
        var earlierBottom = earlier._slot.LocalPosition.Y - Height / 2 * earlier.Scale;
        var ownTop = Height / 2 * Scale + (IsLarge ? LargeHeadroom : 0);
        return ownTop - earlierBottom;
    }

    /// <summary>Sets where the number starts, in canvas units from the point that it follows.</summary>
    public void Shift(float right, float drop)
    {
        _start = new(right, -drop);
        _evasion = 0;
        _slot.LocalPosition = new(_start, 0);
        _slot.LocalScale = new(Scale);
    }

    public void Follow(MonsterController monster, Vector3 worldOffset)
    {
        target = monster;
        offset = worldOffset;
        UpdatePositionFollowingMonster();
        Evade(float.PositiveInfinity);
    }

    public void StayAt(Vector3 worldPoint)
    {
        target = null;
        PlaceOver(worldPoint);
        Evade(float.PositiveInfinity);
    }

    public void UpdatePositionFollowingMonster() => FollowTarget();

    protected override void OnEnable() => Shown.Add(this);

    protected override void OnDisable() => Shown.Remove(this);

    protected override void OnCamera()
    {
        base.OnCamera();
        Evade(EvasionSpeed * Clock.FrameTime);
    }

    /// <summary>Keeps below the older numbers that it would touch, as when two monsters meet.</summary>
    private void Evade(float maxStep)
    {
        _evasion = Math.Clamp(FindEvasion(), _evasion - maxStep, _evasion + maxStep);
        _slot.LocalPosition = new(_start.X, _start.Y - _evasion, 0);
    }

    private float FindEvasion()
    {
        var unmoved = Middle + Vector2.UnitY * _evasion;
        var evasion = 0f;
        foreach (var older in Shown)
        {
            if (older == this)
                break;
            var way = older.Middle - unmoved;
            var room = Height * (Scale + older.Scale) / 2;
            if (Math.Abs(way.X) < MinDistance && Math.Abs(way.Y + evasion) < room)
                evasion = room - way.Y;
        }
        return evasion;
    }
}
