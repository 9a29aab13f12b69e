namespace MonsterFive.Engine;

/// <summary>Something that counts as none once destroyed, although references to it may live on.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}
