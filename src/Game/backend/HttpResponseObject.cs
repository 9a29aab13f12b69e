namespace MonsterFive;

/// <summary>The envelope that the hosted and the development back end put around every result.</summary>
internal sealed class HttpResponseObject<T>
{
    /// <summary>200 for a success.</summary>
    public int code;
    public T? data;
}
