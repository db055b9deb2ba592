using System.Net;

namespace FleetEngine;

/// <summary>Makes what all web requests of the program go through.</summary>
public static class HttpClients
{
    /// <summary>For whole answers. Packed ones arrive unpacked.</summary>
    /// <param name="patience">How long an answer may take; without one the caller decides.</param>
    public static HttpClient Create(TimeSpan? patience = null) => Create(DecompressionMethods.All, patience);

    /// <summary>For parts of files, whose bytes are counted and so have to come as they are.</summary>
    public static HttpClient CreateForParts()
    {
        var client = Create(DecompressionMethods.None, patience: null);
        client.DefaultRequestHeaders.Add("Accept-Encoding", "identity");
        return client;
    }

    private static HttpClient Create(DecompressionMethods packing, TimeSpan? patience) => new(new SocketsHttpHandler
    {
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        UseCookies = false,
        AutomaticDecompression = packing,
        Proxy = new ProxyToOthers(),
    })
    {
        Timeout = patience ?? Timeout.InfiniteTimeSpan,
    };

    /// <summary>The machine's own proxy, which knows nothing of this machine's servers.</summary>
    private sealed class ProxyToOthers : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => throw new NotSupportedException();
        }

        public Uri? GetProxy(Uri destination) =>
            destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
