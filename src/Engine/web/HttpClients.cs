using System.Net;

namespace FleetEngine;

/// <summary>Creates the HTTP clients for all web requests of the program.</summary>
public static class HttpClients
{
    /// <summary>Creates a client for complete responses. Compressed responses are decompressed.</summary>
    /// <param name="patience">Timeout of a request. Null for none.</param>
    public static HttpClient Create(TimeSpan? patience = null) => Create(DecompressionMethods.All, patience);

    /// <summary>
    /// Creates a client for partial downloads. Disables compression, because byte ranges refer to the uncompressed file.
    /// </summary>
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

    /// <summary>The system's proxy, except for servers on this machine.</summary>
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
