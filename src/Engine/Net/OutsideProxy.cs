using System.Net;

namespace MonsterFive.Engine;

/// <summary>The machine's own proxy, but never for servers on this machine.</summary>
internal sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
