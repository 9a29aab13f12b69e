namespace MonsterFive.LocalServers;

/// <summary>
/// Limits how many requests run at the same time, and keeps their order. Those that wait take no thread, so that pings and new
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
