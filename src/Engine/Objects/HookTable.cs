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
    private static readonly int[] Gaps = new int[All.Length];
    private static readonly ConcurrentDictionary<Type, bool[]> Overridden = new();

    public static void Enter(Component component)
    {
        var hooks = Overridden.GetOrAdd(component.GetType(), FindOverridden);
        foreach (var hook in All)
        {
            if (hooks[(int)hook])
                Lists[(int)hook].Add(component);
        }
    }

    public static void Leave(Component component)
    {
        var hooks = Overridden.GetOrAdd(component.GetType(), FindOverridden);
        foreach (var hook in All)
        {
            if (!hooks[(int)hook])
                continue;
            var list = Lists[(int)hook];
            var index = list.IndexOf(component);
            if (index < 0)
                continue;
            // A walk over the list may be under way, so the place stays until the frame ends.
            list[index] = null;
            Gaps[(int)hook]++;
        }
    }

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
            Gaps[(int)Hook.Start]++;
            component.Call(Hook.Start);
        }
    }

    /// <summary>Closes the places of components that left. Only between frames.</summary>
    public static void Tidy()
    {
        foreach (var hook in All)
        {
            if (Gaps[(int)hook] == 0)
                continue;
            Lists[(int)hook].RemoveAll(component => component == null);
            Gaps[(int)hook] = 0;
        }
    }

    private static bool[] FindOverridden(Type type) =>
        // Everything starts, whether or not it has something to do then.
        [.. All.Select(hook => hook == Hook.Start || IsOverridden(type, "On" + hook))];

    private static bool IsOverridden(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
