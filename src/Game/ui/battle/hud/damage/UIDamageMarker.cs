using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One number, which rises and fades each time its object becomes active, and then goes back to its pool.</summary>
public sealed class UIDamageMarker : UIFollowTransform
{
    private const float LargeScale = 1.3f;

    private HitFace _face;

    public bool IsLarge { set => Object.LocalScale = new(value ? LargeScale : 1); }

    /// <summary>The object keeps to the monster, while the face in it rises.</summary>
    public static UIObject Build()
    {
        var marker = new UIDamageMarker();
        return new("DamageMarker", Place.Centre(240, 84))
        {
            Components = [marker, new UIKeepInScreen(), new SelfDisable { timeOut = Motions.Damage.Length }],
            Children = [HitFace.Build(Place.At(0, 0, 240, 84), out marker._face).With(new ClipPlayer(Motions.Damage) { PlaysOnActivation = true })],
        };
    }

    public void SetAmountText(string text) => _face.Amount.Text = text;

    public void SetConditionText(string text) => _face.Note.Text = text;

    public void SetIcon(Sprite? sprite)
    {
        _face.Icon.Enabled = sprite != null;
        _face.Icon.Sprite = sprite;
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
