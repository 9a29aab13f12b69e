using System.Numerics;
using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>
/// A property of an object that clips animate, and the value that it has without them. All clips share it. Whoever else sets the
/// property meanwhile sets the object's own value, and the movement goes on from there.
/// </summary>
internal sealed class AnimatedValue
{
    private const float Rounding = 1e-5f;

    private static readonly ConditionalWeakTable<SceneObject, List<AnimatedValue>> ByObject = [];
    private static readonly List<AnimatedValue> MovedNow = [];

    private readonly SceneObject _item;
    private ClipValue _own;
    private ClipValue _movement;
    private ClipValue _written;
    private bool _isMoved;

    private AnimatedValue(SceneObject item, AnimatedProperty property)
    {
        _item = item;
        Property = property;
    }

    public AnimatedProperty Property { get; }

    public ClipValue Own
    {
        get
        {
            var value = Property.Read(_item);
            if (!_isMoved)
                _own = value;
            else if (value != _written)
                _own = TakeOver(value.Number);
            return _own;
        }
    }

    public static AnimatedValue Of(SceneObject item, AnimatedProperty property)
    {
        var values = ByObject.GetOrCreateValue(item);
        var value = values.Find(value => value.Property == property);
        if (value == null)
            values.Add(value = new AnimatedValue(item, property));
        return value;
    }

    public void Move(ClipValue movement)
    {
        _movement = movement;
        Write();
        MovedNow.Add(this);
    }

    /// <summary>Gives the object its own value back, unless somebody has set it already.</summary>
    public void Restore()
    {
        if (!_isMoved)
            return;
        var own = Own;
        _isMoved = false;
        Property.Write(_item, own);
    }

    /// <summary>
    /// Applies the movement again to what was placed after this frame's clips, such as a sprite turned to the camera or a row placed
    /// by its list.
    /// </summary>
    public static void Settle()
    {
        // Setting a value may run hooks that begin further clips.
        for (var i = 0; i < MovedNow.Count; i++)
        {
            var value = MovedNow[i];
            if (value._isMoved && value.Property.Neutral != null && value.Property.Read(value._item) != value._written)
                value.Write();
        }
        MovedNow.Clear();
    }

    /// <summary>
    /// The object's own value with the numbers that code has changed. Code that sets only the height, say, writes the others back as
    /// clips have moved them, but for rounding: those keep their own value.
    /// </summary>
    private Vector4 TakeOver(Vector4 value)
    {
        var kept = Vector4.LessThanOrEqual(Vector4.Abs(value - _written.Number), Vector4.Max(Vector4.One, Vector4.Abs(value)) * Rounding);
        if (Property == AnimatedProperty.Rotation)
            return Vector4.AllWhereAllBitsSet(kept) ? _own.Number : value;
        return Vector4.ConditionalSelect(kept, _own.Number, value);
    }

    private void Write()
    {
        var value = Property.Put(Own, _movement);
        Property.Write(_item, value);
        // What it reads back, since some properties change what they are given.
        _written = Property.Read(_item);
        _isMoved = true;
    }
}
