/*
 * Describes, as a set of delegates per property, how one aspect of a SceneObject is read, combined
 * and written. Values travel as ClipValue, with single numbers in X. Join merges two movements,
 * Put lays a movement on the object's own value, and Write stores a value in the object.
 * Properties without a Neutral keep the default Join, which returns the later value, so a movement
 * replaces the own value.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A property that clips can animate. Position, rotation, size and scale are relative to the object's own; other values replace it.
/// </summary>
internal sealed class AnimatedProperty
{
    public static readonly AnimatedProperty Position = new()
    {
        Read = item => item is UIObject rect ? new Vector4(rect.AnchoredPosition, 0, 0) : item.LocalPosition,
        Write = (item, value) =>
        {
            // A UIObject is placed by its anchored position, which has two dimensions, so Z is
            // dropped.
            if (item is UIObject rect)
                rect.AnchoredPosition = new(value.Number.X, value.Number.Y);
            else
                item.LocalPosition = value.Number.AsVector3();
        },
        Join = (one, other) => one.Number + other.Number,
        Neutral = Vector4.Zero,
    };

    /// <summary>Animated in degrees about the axes, while the object's own is a quaternion.</summary>
    public static readonly AnimatedProperty Rotation = new()
    {
        Read = item => item.LocalRotation.AsVector4(),
        Write = (item, value) => item.LocalRotation = value.Number.AsQuaternion(),
        Join = (one, other) => one.Number + other.Number,
        Put = (own, turn) => (own.Number.AsQuaternion() * ToQuaternion(turn.Number)).AsVector4(),
        Neutral = Vector4.Zero,
    };

    /// <summary>
    /// Movements are factors: 1.5 on an own scale of 2 gives 3, and 1 changes nothing.
    /// </summary>
    public static readonly AnimatedProperty Scale = new()
    {
        Read = item => item.LocalScale,
        Write = (item, value) => item.LocalScale = value.Number.AsVector3(),
        Join = (one, other) => one.Number * other.Number,
        Neutral = Vector4.One,
    };

    /// <summary>
    /// Has must be asked first, since Read and Write cast to UIObject and would throw for another
    /// object.
    /// </summary>
    public static readonly AnimatedProperty Size = new()
    {
        Has = item => item is UIObject,
        Read = item => new Vector4(((UIObject)item).SizeDelta, 0, 0),
        Write = (item, value) => ((UIObject)item).SizeDelta = new(value.Number.X, value.Number.Y),
        Join = (one, other) => one.Number + other.Number,
        Neutral = Vector4.Zero,
    };

    /// <summary>Without its alpha.</summary>
    public static readonly AnimatedProperty Color = new()
    {
        Has = item => item.Get<IColored>() != null,
        Read = item => GetColor(item) with { W = 0 },
        Write = (item, value) => SetColor(item, value.Number with { W = GetColor(item).W }),
    };

    /// <summary>
    /// A GroupFader takes precedence over the colour in Read as in Write, so that both mean the
    /// same alpha.
    /// </summary>
    public static readonly AnimatedProperty Alpha = new()
    {
        Has = item => item.Get<GroupFader>() != null || item.Get<IColored>() != null,
        Read = item => item.Get<GroupFader>()?.Alpha ?? GetColor(item).W,
        Write = (item, value) =>
        {
            if (item.Get<GroupFader>() is { } fader)
                fader.Alpha = value.Number.X;
            else
                SetColor(item, GetColor(item) with { W = value.Number.X });
        },
    };

    /// <summary>
    /// Without a SpriteRenderer it reads as 0, and writing has no effect.
    /// </summary>
    public static readonly AnimatedProperty Whiteness = new()
    {
        Has = item => item.Get<SpriteRenderer>() != null,
        Read = item => item.Get<SpriteRenderer>()?.Whiteness ?? 0,
        Write = (item, value) =>
        {
            if (item.Get<SpriteRenderer>() is { } sprite)
                sprite.Whiteness = value.Number.X;
        },
    };

    /// <summary>
    /// The flag travels as 1 or 0, and only a number above 0.5 switches the object on; exactly 0.5
    /// switches it off.
    /// </summary>
    public static readonly AnimatedProperty Active = new()
    {
        Read = item => item.Active ? 1 : 0,
        Write = (item, value) => item.Active = value.Number.X > 0.5f,
    };

    /// <summary>Whether an object has anything to move.</summary>
    public Func<SceneObject, bool> Has { get; private init; } = static _ => true;

    public required Func<SceneObject, ClipValue> Read { get; init; }

    public required Action<SceneObject, ClipValue> Write { get; init; }

    /// <summary>Combines two movements.</summary>
    public Func<ClipValue, ClipValue, ClipValue> Join { get; private init; } = static (_, other) => other;

    /// <summary>Applies a movement to the object's own value.</summary>
    public Func<ClipValue, ClipValue, ClipValue> Put { get => field ?? Join; private init; }

    /// <summary>The movement that changes nothing; null where a movement replaces the object's own value.</summary>
    public ClipValue? Neutral { get; private init; }

    /// <summary>
    /// Join adds angles while they are still degrees; they become a quaternion only here, when Put
    /// turns the object's own rotation.
    /// </summary>
    private static Quaternion ToQuaternion(Vector4 degrees)
    {
        var turn = degrees * (MathF.PI / 180);
        // The parameters want Y before X: (0, 90, 0) is a yaw of half pi. Roll about Z is applied
        // first, then pitch, then yaw.
        return Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }

    /// <summary>
    /// White where nothing is coloured. The type needs its namespace here, because the Color field
    /// of this class hides it.
    /// </summary>
    private static Vector4 GetColor(SceneObject item) => item.Get<IColored>()?.Color ?? Engine.Color.White;

    private static void SetColor(SceneObject item, Vector4 color)
    {
        if (item.Get<IColored>() is { } colored)
            colored.Color = new(color.X, color.Y, color.Z, color.W);
    }
}
