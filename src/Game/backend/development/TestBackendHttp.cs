/*
 * Posts a JSON request to the development back end and passes the reply to the caller's callbacks.
 * MakeApiCall starts a local async method and does not wait for it; that method posts the body and
 * lets Read judge the answer. A null from Read stands for every kind of failure, so the error
 * callback gets no reason.
 */
using System.Text;
using MonsterFive.Engine;
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>Calls the development back end. Each call ends in exactly one of its callbacks, on the main thread.</summary>
public static class TestBackendHttp
{
    /// <param name="customData">Comes back in the result's <see cref="BackendResponseBase.CustomData"/>.</param>
    public static void MakeApiCall<T>(string route, object request, Action<T>? resultCallback, Action? errorCallback,
        object? customData = null, IReadOnlyDictionary<string, string>? extraHeaders = null) where T : BackendResponseBase
    {
        Exchange().Forget();

        async Task Exchange()
        {
            var payload = Encoding.UTF8.GetBytes(Json.Write(request));
            var answer = await Http.Post(BackendSettings.GetFullUrl(route), payload, extraHeaders);
            if (Read<T>(answer) is not { } result)
            {
                errorCallback?.Invoke();
                return;
            }
            // Set before the callback runs, so that it can already see which request it is
            // answering.
            result.Request = request;
            result.CustomData = customData;
            resultCallback?.Invoke(result);
        }
    }

    private static T? Read<T>(HttpAnswer answer) where T : class
    {
        if (!answer.IsSuccess)
            return null;
        try
        {
            var reply = Json.Read<HttpResponseObject<T>>(answer.Text);
            // HTTP success is not enough: the reply's own code must be 200 as well, and a 200
            // without data still ends as a failure.
            return reply?.code == 200 ? reply.data : null;
        }
        catch (JsonException exception)
        {
            Log.Exception(exception);
            return null;
        }
    }
}
