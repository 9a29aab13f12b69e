using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>
/// A reference-counted handle to an asset that is loading or loaded. Each holder, also one added by <see cref="AssetHandle{T}.Acquire"/>,
/// releases it once; the last release unloads the asset.
/// A load that began ends in a later frame, never inside the call that started it.
/// </summary>
public abstract class AssetHandle
{
    private readonly Action? _unload;
    private int _holders;
    private bool _isCompleting;

    private protected AssetHandle(Action unload)
    {
        _unload = unload;
        _holders = 1;
        _isCompleting = true;
    }

    private protected AssetHandle(Exception error)
    {
        Status = AssetStatus.Failed;
        Error = error;
    }

    /// <summary>False for an unknown key from the beginning, and for every handle after its last release.</summary>
    public bool IsValid => _holders > 0;

    public AssetStatus Status { get; private protected set; }

    public Exception? Error { get; private protected set; }

    public void Release()
    {
        if (_holders > 0 && --_holders == 0 && !_isCompleting)
            Unload();
    }

    private protected void AddHolder()
    {
        if (IsValid)
            _holders++;
    }

    /// <summary>A load keeps its asset until its completion handlers have run.</summary>
    private protected void EndCompletion()
    {
        _isCompleting = false;
        if (_holders == 0)
            Unload();
    }

    private protected abstract void Forget();

    private void Unload()
    {
        Forget();
        _unload!();
    }
}

/// <inheritdoc/>
public sealed class AssetHandle<T> : AssetHandle where T : class
{
    private readonly TaskCompletionSource<T?> _end = new();
    private Action<AssetHandle<T>>? _completed;

    internal AssetHandle(Func<T> load, Action unload, Task preparation) : base(unload) =>
        preparation.ContinueWith(_ => MainThread.Post(() => Finish(load)), TaskContinuationOptions.ExecuteSynchronously);

    internal AssetHandle(Exception error) : base(error) => _end.SetResult(null);

    /// <summary>Null until the load has succeeded, and after the last release.</summary>
    public T? Result { get; private set; }

    /// <summary>Adds a holder, who releases the handle once more.</summary>
    public AssetHandle<T> Acquire()
    {
        AddHolder();
        return this;
    }

    /// <summary>Runs once when the load ends, or in the next frame if it has ended. Never for an unknown key.</summary>
    public void OnCompleted(Action<AssetHandle<T>> handler)
    {
        if (Status == AssetStatus.Loading)
            _completed += handler;
        else if (IsValid)
            MainThread.Post(() => handler(this));
    }

    /// <summary>Completes with the result, or with null if the load fails.</summary>
    public Task<T?> Task => _end.Task;

    public TaskAwaiter<T?> GetAwaiter() => _end.Task.GetAwaiter();

    private protected override void Forget() => Result = null;

    private void Finish(Func<T> load)
    {
        var status = AssetStatus.Succeeded;
        try
        {
            Result = load();
        }
        catch (Exception exception)
        {
            status = AssetStatus.Failed;
            Error = exception;
        }
        Status = status;
        foreach (var handler in _completed?.GetInvocationList() ?? [])
            Guarded.Run((Action<AssetHandle<T>>)handler, this);
        _end.SetResult(Result);
        EndCompletion();
    }
}
