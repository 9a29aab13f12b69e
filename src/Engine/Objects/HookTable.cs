using System.Collections.Concurrent;
using System.Reflection;

namespace MonsterFive.Engine;

/// <summary>
/// The components that override a hook, in the order in which they entered the scene.
/// Those that don't are never called, so thousands of plain sprites cost nothing here.
/// </summary>
internal static class HookTable
{
    private static readonly Hook[] All = Enum.GetValues<Hook>();
    private static readonly List<Component?>[] Lists = [.. All.Select(_ => new List<Component?>())];
    private static readonly ConcurrentDictionary<Type, bool[]> Overridden = new();
    private static bool _hasGaps;

    public static void Enter(Component component)
    {
        var hooks = Overridden.GetOrAdd(component.GetType(), FindOverridden);
        foreach (var hook in All)
        {
            if (hooks[(int)hook])
                Lists[(int)hook].Add(component);
        }
    }

    /// <summary>The component is destroyed and runs no more; a walk may be under way, so its places stay until the frame ends.</summary>
    public static void Leave() => _hasGaps = true;

    /// <summary>Calls the hook on every component that runs. What enters meanwhile has not started, so it is passed over.</summary>
    public static void Run(Hook hook)
    {
        var list = Lists[(int)hook];
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is { IsRunning: true } component)
                component.Call(hook);
        }
    }

    /// <summary>Starts whatever is enabled and has not started.</summary>
    public static void RunStarts()
    {
        var list = Lists[(int)Hook.Start];
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { IsActiveAndEnabled: true } component)
                continue;
            list[i] = null;
            _hasGaps = true;
            component.Call(Hook.Start);
        }
    }

    /// <summary>Removes the gaps that components have left. Only between frames.</summary>
    public static void Compact()
    {
        if (!_hasGaps)
            return;
        _hasGaps = false;
        foreach (var list in Lists)
            list.RemoveAll(static component => component is null or { IsDestroyed: true });
    }

    private static bool[] FindOverridden(Type type) =>
        // Every component is started, also one that does not override OnStart.
        [.. All.Select(hook => hook == Hook.Start || IsOverridden(type, "On" + hook))];

    private static bool IsOverridden(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
