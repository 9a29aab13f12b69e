using System.Reflection;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>A mock of the back end for one request, which a page or test answers. Other calls go to the real one.</summary>
public class HeldRequest : DispatchProxy
{
    private string _heldMethod;
    private object? _callback;
    private IOnlineService? _realService;

    /// <summary>The script that the action runs gets the reply in the next frame.</summary>
    public static void Answer(Action action, object reply)
    {
        var callback = Hold(action);
        MainThread.Post(() => callback(true, Json.Write(reply)));
    }

    /// <returns>The callback of the script that the action ran.</returns>
    public static Action<bool, object?> Hold(Action action) => Hold<object?>(nameof(IOnlineService.ExecuteScript), action);

    /// <returns>The callback that the action gave to this method of the back end.</returns>
    public static Action<bool, TAnswer> Hold<TAnswer>(string method, Action action)
    {
        var former = OnlineServiceHelper.Current;
        var service = Create<IOnlineService, HeldRequest>();
        ((HeldRequest)service)._realService = former;
        ((HeldRequest)service)._heldMethod = method;
        OnlineServiceHelper.Current = service;
        try
        {
            action();
        }
        finally
        {
            OnlineServiceHelper.Current = former;
        }
        return (Action<bool, TAnswer>)((HeldRequest)service)._callback!;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (targetMethod!.Name != _heldMethod)
            return targetMethod.Invoke(_realService, args);
        _callback = args!.OfType<Delegate>().Last();
        return null;
    }
}
