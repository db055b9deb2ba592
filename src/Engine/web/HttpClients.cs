using System.Net;

namespace FleetEngine;

/// <summary>Creates the HTTP clients for all web requests of the program.</summary>
public static class HttpClients
{
    /// <summary>The system's proxy, except for servers on this machine.</summary>
    public static IWebProxy Proxy { get; } = new RemoteOnlyProxy();

    /// <summary>Creates a client for complete responses. Compressed responses are decompressed.</summary>
    /// <param name="timeout">Timeout of a request. Null for none.</param>
    public static HttpClient CreateClient(TimeSpan? timeout = null) => CreateClient(DecompressionMethods.All, timeout);

    /// <summary>
    /// Creates a client for partial downloads. Disables compression, because byte ranges refer to the uncompressed file.
    /// </summary>
    public static HttpClient CreateForByteRanges()
    {
        var client = CreateClient(DecompressionMethods.None, timeout: null);
        client.DefaultRequestHeaders.Add("Accept-Encoding", "identity");
        return client;
    }

    private static HttpClient CreateClient(DecompressionMethods decompression, TimeSpan? timeout) => new(new SocketsHttpHandler
    {
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        UseCookies = false,
        AutomaticDecompression = decompression,
        Proxy = Proxy,
    })
    {
        Timeout = timeout ?? Timeout.InfiniteTimeSpan,
    };

    private sealed class RemoteOnlyProxy : IWebProxy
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
