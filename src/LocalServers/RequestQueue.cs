namespace MonsterFive.LocalServers;

/// <summary>
/// Carries out a few requests at once, in the order in which they came. The others wait without a thread, so that pings and new
/// connections always find one.
/// </summary>
internal sealed class RequestQueue(int workers)
{
    private readonly SemaphoreSlim _freeWorkers = new(workers);

    public async Task<T> Run<T>(Func<T> work, CancellationToken cancellation = default)
    {
        await _freeWorkers.WaitAsync(cancellation);
        try
        {
            return work();
        }
        finally
        {
            _freeWorkers.Release();
        }
    }
}
