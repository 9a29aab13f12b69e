using System.Diagnostics.CodeAnalysis;

namespace MonsterFive.Engine;

public static class ObjectExtensions
{
    /// <summary>The one way to ask whether a reference has outlived its object. Takes interfaces and plain objects too.</summary>
    public static bool IsNullOrDestroyed([NotNullWhen(false)] this object? value) =>
        value is null or IDestroyable { IsDestroyed: true };
}
