namespace MonsterFive.Engine;

/// <summary>An object or component that counts as null once destroyed, although references to it may live on.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}
