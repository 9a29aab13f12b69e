using System.Reflection;

namespace MonsterFive.Engine;

/// <summary>
/// A method that a clip calls at a given time, written as a tuple: the time in seconds, the method's name, and its argument if the
/// method takes a text. It is looked up on all components of the player's own object.
/// </summary>
public sealed class ClipCall(double time, string method, string? text = null)
{
    private bool _isReported;

    internal float Time { get; } = (float)time;

    public static implicit operator ClipCall((double Time, string Method) call) => new(call.Time, call.Method);

    public static implicit operator ClipCall((double Time, string Method, string Text) call) => new(call.Time, call.Method, call.Text);

    /// <summary>The methods that it calls on an object. A name that no component has is logged once.</summary>
    internal Action[] Find(SceneObject item, string clip)
    {
        var methods = item.Components.Select(FindOn).OfType<Action>().ToArray();
        if (methods.Length == 0 && !_isReported)
        {
            Log.Warning("Clip {0} calls {1}, which nothing on {2} has", clip, method, item.Name);
            _isReported = true;
        }
        return methods;
    }

    private Action? FindOn(Component component)
    {
        if (GetMethod(component, typeof(string)) is { } withText)
        {
            var call = withText.CreateDelegate<Action<string>>(component);
            return () => call(text ?? "");
        }
        return GetMethod(component)?.CreateDelegate<Action>(component);
    }

    private MethodInfo? GetMethod(Component component, params Type[] parameters)
    {
        const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        for (var type = component.GetType(); type != null; type = type.BaseType)
        {
            if (type.GetMethod(method, Anywhere, parameters) is { } found && found.ReturnType == typeof(void))
                return found;
        }
        return null;
    }
}
