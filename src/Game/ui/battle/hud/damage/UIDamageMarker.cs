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

    private UIObject _slot;
    private HitFace _face;

    public bool IsLarge { get; set; }

    private float Scale => IsLarge ? LargeScale : 1;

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
        _slot.LocalPosition = new(right, -drop, 0);
        _slot.LocalScale = new(Scale);
    }

    public void Follow(MonsterController monster, Vector3 worldOffset)
    {
        target = monster;
        offset = worldOffset;
        UpdatePositionFollowingMonster();
    }

    public void StayAt(Vector3 worldPoint)
    {
        target = null;
        PlaceOver(worldPoint);
    }

    public void UpdatePositionFollowingMonster() => FollowTarget();
}
