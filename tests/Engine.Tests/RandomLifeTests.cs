/*
 * Looks for wrong hook orders by making random changes to a growing set of objects and stepping
 * frames in between. Every object carries Witness components, which check each hook against those
 * that came before and now and then call Change from inside it, so changes nest. A hook out of
 * turn throws, the error ends up in Logged, and the main loop checks that list and every object's
 * state after each change. All choices come from _random.
 */
using System.Runtime.CompilerServices;

namespace MonsterFive.Engine.Tests;

/// <summary>Objects that change each other at random, also from within their hooks. Hooks must always run in the right order.</summary>
public class RandomLifeTests : SceneTest
{
    /// <summary>
    /// Bounds how far hooks may nest through Change; without it, changes could set off further
    /// changes without end.
    /// </summary>
    private const int DeepestHook = 3;

    private readonly List<SceneObject> _items = [];
    private Random _random = new();
    private int _depth;

    [Fact]
    public void HooksComeInTheirTurnWhateverHappensInThem()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            // The seed decides the whole course, so the seed and change named in a failure are
            // enough to repeat it.
            _random = new(seed);
            for (var i = 0; i < 9; i++)
                Make(null);
            for (var i = 0; i < 60; i++)
            {
                Change();
                if (_random.Next(4) == 0)
                    Step();
                Assert.True(Logged.Count == 0 && _items.All(IsSound), $"seed {seed}, change {i}: {string.Join(", ", Logged)}");
            }
            // At this depth witnesses make no changes. Otherwise one could call Make during the
            // loop below and alter the list while it is being enumerated.
            _depth = DeepestHook;
            foreach (var item in _items)
                item.Destroy();
            _items.Clear();
            _depth = 0;
        }
    }

    private static bool IsSound(SceneObject item)
    {
        // The object's own switch and its parent's state both count; without a parent only the
        // first does.
        var isActive = item.IsInScene && item.Active && item.Parent is not { ActiveInHierarchy: false };
        return item.ActiveInHierarchy == isActive && item.Components.Cast<Witness>().All(each => each.IsOn == (isActive && each.Enabled));
    }

    private void Make(SceneObject? parent)
    {
        var item = new SceneObject { Components = [new Witness(this)] };
        // Listed before it enters the scene, since its own hooks may call Change, which needs at
        // least one object to choose from.
        _items.Add(item);
        if (parent == null)
            Scenes.Add(item);
        else
            item.SetParent(parent);
    }

    private void Change()
    {
        // Destroyed objects stay in the list until the seed ends, so they can be chosen too.
        var item = Choose(_items);
        var other = Choose(_items);
        // When a guard fails, nothing changes in this round. The extra draw of one in three keeps
        // destruction rare, so that enough objects live on.
        switch (_random.Next(8))
        {
            case 0:
                Make(_random.Next(2) == 0 ? null : item);
                break;
            case 1 or 2:
                item.Active = !item.Active;
                break;
            // Without this check an object could become its own ancestor, and walks up the parents
            // would not end.
            case 3 when !IsAtOrAbove(item, other):
                item.SetParent(_random.Next(3) == 0 ? null : other);
                break;
            case 4 when _random.Next(3) == 0:
                item.Destroy();
                break;
            case 5:
                item.Add(new Witness(this));
                break;
            case 6 when item.Components.Count > 0:
                Choose(item.Components).Enabled ^= true;
                break;
            case 7 when item.Components.Count > 0 && _random.Next(3) == 0:
                Choose(item.Components).Destroy();
                break;
        }
    }

    private T Choose<T>(IReadOnlyList<T> list) => list[_random.Next(list.Count)];

    private static bool IsAtOrAbove(SceneObject item, SceneObject? other) =>
        other != null && (other == item || IsAtOrAbove(item, other.Parent));

    private sealed class Witness(RandomLifeTests test) : Component
    {
        private bool _woke;
        private bool _started;
        private bool _ended;

        public bool IsOn { get; private set; }

        protected override void OnWake() => Take(!_woke, () => _woke = true);

        protected override void OnEnable() => Take(_woke && !IsOn, () => IsOn = true);

        protected override void OnDisable() => Take(IsOn, () => IsOn = false);

        protected override void OnStart() => Take(IsOn && !_started, () => _started = true);

        /// <summary>
        /// A component switched off earlier in the same frame must not get its step any more.
        /// </summary>
        protected override void OnStep() => Take(IsOn && _started && Enabled && Object.ActiveInHierarchy);

        protected override void OnDestroy() => Take(_woke && !IsOn, () => _ended = true);

        /// <summary>
        /// The condition is worked out before the call. The note must be made before Change runs:
        /// if IsOn were set only afterwards, a nested change that disables this component would
        /// look like a disable without an enable.
        /// </summary>
        private void Take(bool isDue, Action? note = null, [CallerMemberName] string hook = "")
        {
            if (!isDue || _ended)
                throw new InvalidOperationException(hook + " out of turn");
            note?.Invoke();
            if (test._depth >= DeepestHook || test._random.Next(6) != 0)
                return;
            test._depth++;
            test.Change();
            test._depth--;
        }
    }
}
