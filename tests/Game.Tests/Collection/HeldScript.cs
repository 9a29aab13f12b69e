using System.Reflection;

namespace MonsterFive.Game.Tests;

/// <summary>A back end that takes one script and leaves its answer to the test. Other calls go to the real one.</summary>
public class HeldScript : DispatchProxy
{
    private Action<bool, object?>? _answer;
    private IOnlineService? _realService;

    /// <returns>The callback of the script that the action ran.</returns>
    public static Action<bool, object?> Hold(Action action)
    {
        var former = OnlineServiceHelper.Current;
        var service = Create<IOnlineService, HeldScript>();
        ((HeldScript)service)._realService = former;
        OnlineServiceHelper.Current = service;
        try
        {
            action();
        }
        finally
        {
            OnlineServiceHelper.Current = former;
        }
        return ((HeldScript)service)._answer!;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (targetMethod!.Name != nameof(IOnlineService.ExecuteScript))
            return targetMethod.Invoke(_realService, args);
        _answer = (Action<bool, object?>)args![^1]!;
        return null;
    }
}
