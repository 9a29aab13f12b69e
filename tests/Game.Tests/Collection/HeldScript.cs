using System.Reflection;

namespace MonsterFive.Game.Tests;

/// <summary>A back end that takes one script or other request and leaves its answer to the test. Other calls go to the real one.</summary>
public class HeldScript : DispatchProxy
{
    private string _heldMethod;
    private object? _answer;
    private IOnlineService? _realService;

    /// <returns>The callback of the script that the action ran.</returns>
    public static Action<bool, object?> Hold(Action action) => Hold<object?>(nameof(IOnlineService.ExecuteScript), action);

    /// <returns>The callback that the action gave to this method of the back end.</returns>
    public static Action<bool, TAnswer> Hold<TAnswer>(string method, Action action)
    {
        var former = OnlineServiceHelper.Current;
        var service = Create<IOnlineService, HeldScript>();
        ((HeldScript)service)._realService = former;
        ((HeldScript)service)._heldMethod = method;
        OnlineServiceHelper.Current = service;
        try
        {
            action();
        }
        finally
        {
            OnlineServiceHelper.Current = former;
        }
        return (Action<bool, TAnswer>)((HeldScript)service)._answer!;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (targetMethod!.Name != _heldMethod)
            return targetMethod.Invoke(_realService, args);
        _answer = args!.OfType<Delegate>().Last();
        return null;
    }
}
