using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Repeats calls of the hosted back end while it answers with an error that may pass.</summary>
public static class PlayFabTaskHelper
{
    /// <summary>Makes a call that answers through callbacks, once, as a task.</summary>
    public static Task<PlayFabResultWrapper<T>> RunCallbackMethod<TRequest, T>(
        Action<TRequest, Action<T>, Action<PlayFabError>> call, TRequest request)
        where T : class
    {
        var answer = new TaskCompletionSource<PlayFabResultWrapper<T>>();
        call(
            request,
            result => answer.TrySetResult(new() { Result = result }),
            error => answer.TrySetResult(new() { PlayFabError = error }));
        return answer.Task;
    }

    /// <summary>
    /// Ends in one of the two callbacks. The error is null when the tries are used up, and when a callback itself threw:
    /// whoever handles an answer badly then still hears of a failure.
    /// </summary>
    public static void RunRetrying<T>(Func<Task<PlayFabResultWrapper<T>>> call, Action<T?> callback, Action<PlayFabError?> errorCallback,
        int retries = 3, int interval = 400) where T : class
    {
        var run = Run();
        Http.CountAsPending(run);
        run.Forget();

        async Task Run()
        {
            try
            {
                var end = await Retry(call, retries, interval);
                if (end.PlayFabError != null)
                    errorCallback(end.PlayFabError);
                else
                    callback(end.Result);
            }
            catch (Exception exception)
            {
                Log.Error("RunRetrying - produced a exception: " + exception);
                errorCallback(null);
            }
        }
    }

    /// <summary>The same tries, for a caller that awaits the answer.</summary>
    public static async Task<PlayFabResultWrapper<T>> RunRetryingAsync<T>(
        Func<Task<PlayFabResultWrapper<T>>> call, int retries = 3, int interval = 400)
        where T : class
    {
        try
        {
            return await Retry(call, retries, interval);
        }
        catch (Exception)
        {
            return new() { Failed = true };
        }
    }

    /// <param name="interval">Milliseconds between an answer and the next try.</param>
    private static async Task<PlayFabResultWrapper<T>> Retry<T>(Func<Task<PlayFabResultWrapper<T>>> call, int retries, int interval)
        where T : class
    {
        for (var tried = 1; ; tried++)
        {
            var end = await call();
            if (end.PlayFabError == null || !PlayfabService.ErrorCodesWorthRetrying.Contains(end.PlayFabError.Error))
                return end;
            if (tried >= retries)
                throw new TimeoutException(
                    $"The maximum try count of {retries} was exceeded; last error: {end.PlayFabError.GenerateErrorReport()}");
            await Wait.ForRealSeconds(interval / 1000.0);
        }
    }
}
