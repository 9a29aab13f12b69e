using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Calls the development back end. Each call ends in one of its callbacks, on the main thread; a caller that handles a
/// result badly then hears of a failure.
/// </summary>
public static class TestBackendHttp
{
    public static void MakeApiCall<T>(string route, object request, Action<T> resultCallback, Action errorCallback) where T : class
    {
        Exchange().Forget();

        async Task Exchange()
        {
            var answer = await Http.Post(BackendSettings.GetFullUrl(route), Encoding.UTF8.GetBytes(Json.Write(request)));
            try
            {
                if (Read<T>(answer) is { } result)
                {
                    resultCallback(result);
                    return;
                }
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
            errorCallback();
        }
    }

    private static T? Read<T>(HttpAnswer answer) where T : class
    {
        if (!answer.IsSuccess)
            return null;
        var reply = Json.Read<HttpResponseObject<T>>(answer.Text);
        return reply?.code == 200 ? reply.data : null;
    }
}
