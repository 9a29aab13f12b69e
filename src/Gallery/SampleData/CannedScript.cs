using System.Reflection;
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Stands in for the back end during one call, for the scripts that the offline service does not know.</summary>
public class CannedScript : DispatchProxy
{
    private string _reply;

    /// <summary>The script that the action runs gets the reply in the next frame. The action may ask nothing else of the back end.</summary>
    public static void Answer(Action action, object reply)
    {
        var former = OnlineServiceHelper.Current;
        var service = Create<IOnlineService, CannedScript>();
        ((CannedScript)service)._reply = Json.Write(reply);
        OnlineServiceHelper.Current = service;
        try
        {
            action();
        }
        finally
        {
            OnlineServiceHelper.Current = former;
        }
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var callback = (Action<bool, object?>)args![^1]!;
        MainThread.Post(() => callback(true, _reply));
        return null;
    }
}
