using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Chooses among the elements that can be reached. It prefers those that it has chosen least, and so covers every screen.
/// </summary>
internal sealed class TargetChooser(Random random)
{
    /// <summary>The last names of an element's path tell it from others.</summary>
    private const int PathLength = 4;
    private const double BackgroundAppeal = 0.2;

    /// <summary>By name: what leads to places that lie deep is chosen more often, and what ends a visit less.</summary>
    private static readonly Dictionary<string, double> Appeal = new()
    {
        [Whereabouts.BattleButton] = 0.2,
        ["Chest1"] = 3,
        ["Egg"] = 3,
        ["TeamTab"] = 8,
        ["FriendsTab"] = 2,
        ["Cell"] = 2,
        ["LevelUp"] = 3,
        ["Evolve"] = 5,
        ["BuySkin"] = 5,
        ["ReRoll"] = 2,
        ["Confirm"] = 3,
        ["ShopHome"] = 3,
        ["plus"] = 0.2,
        ["Close"] = 0.3,
        ["Leave"] = 0.01,
    };

    private readonly Dictionary<string, int> _uses = [];
    private readonly List<UIObject> _candidates = [];

    /// <summary>Null if nothing on the screen takes such events.</summary>
    public Target? Choose(PointerEventKind kind)
    {
        _candidates.Clear();
        foreach (var root in Canvases.GetLayers().Select(layer => layer.Object.Root).Distinct().ToList())
            Collect(root, kind);

        // Sorting by such draws is a weighted choice without replacement.
        var byChance = _candidates.Select(item => (Item: item, Path: GetPath(item)))
            .OrderBy(candidate => -Math.Log(1 - random.NextDouble()) / GetWeight(candidate.Item, candidate.Path));
        foreach (var (item, path) in byChance)
        {
            if (FindPoint(item, kind) is not { } point)
                continue;
            _uses[path] = _uses.GetValueOrDefault(path) + 1;
            return new(item, point, path);
        }
        return null;
    }

    private static string GetPath(SceneObject item, int length = PathLength) =>
        length == 1 || item.Parent == null ? item.Name : $"{GetPath(item.Parent, length - 1)}/{item.Name}";

    private static bool Takes(SceneObject item, PointerEventKind kind)
    {
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (Pointer.Handles(item.Components[i], kind))
                return true;
        }
        return false;
    }

    private double GetWeight(UIObject item, string path)
    {
        var weight = Appeal.GetValueOrDefault(item.Name, 1) / Math.Sqrt(1 + _uses.GetValueOrDefault(path));
        var isGreyedOut = item.Get<Control>() is { Interactable: false };
        var isBackground = item.Get<UIClientOffline>() != null || item.Get<UIPopupClose>() != null;
        return isGreyedOut || isBackground ? weight * BackgroundAppeal : weight;
    }

    private void Collect(SceneObject item, PointerEventKind kind)
    {
        if (!item.Active || item is not UIObject { Canvas: not { Enabled: false } } shown)
            return;
        if (Takes(item, kind))
            _candidates.Add(shown);
        for (var i = 0; i < item.Children.Count; i++)
            Collect(item.Children[i], kind);
    }

    /// <summary>Its middle, or else a random point of it.</summary>
    private Vector2? FindPoint(UIObject item, PointerEventKind kind)
    {
        var anywhere = item.ToScreenPoint(item.LocalRect.Min + item.Size * new Vector2(random.NextSingle(), random.NextSingle()));
        foreach (var point in (ReadOnlySpan<Vector2>)[Driver.GetMiddle(item), anywhere])
        {
            var isOnScreen = point == Vector2.Clamp(point, Vector2.Zero, Screen.Size);
            if (isOnScreen && Pointer.FindHandler(kind, HitTest.Top(point)) == item)
                return point;
        }
        return null;
    }
}
