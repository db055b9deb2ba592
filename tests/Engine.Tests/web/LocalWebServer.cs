/*
 * Runs an HttpListener on a free loopback port and passes requests to a callback on a background
 * task. The listener is started by its field initializer, so Address is valid and requests are
 * accepted as soon as the constructor returns. Dispose closes the listener, which ends the loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace FleetEngine.Tests;

/// <summary>HTTP server on the local machine. A callback writes the responses.</summary>
internal sealed class LocalWebServer : IDisposable
{
    private readonly HttpListener listener = StartListener();

    public LocalWebServer(Action<HttpListenerContext> handler)
    {
        _ = Task.Run(async () =>
        {
            // Handles requests one after another, so a callback that blocks holds back the next
            // request. The response is closed here, not by the callback.
            while (listener.IsListening)
            {
                var context = await listener.GetContextAsync();
                handler(context);
                context.Response.Close();
            }
        });
    }

    /// <summary>
    /// Ends with a slash, so append paths without a leading one.
    /// </summary>
    public string Address => listener.Prefixes.Single();

    public static void Write(HttpListenerContext context, string text, int status = 200)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        context.Response.StatusCode = status;
        // Counts bytes, not characters: four Chinese characters are 12 bytes. A HEAD response
        // announces this length too, but has no body.
        context.Response.ContentLength64 = bytes.Length;
        if (context.Request.HttpMethod != "HEAD")
        {
            context.Response.OutputStream.Write(bytes);
        }
    }

    public void Dispose() => listener.Close();

    /// <summary>HttpListener can't choose a free port itself, and another process can take one before it is opened.</summary>
    private static HttpListener StartListener()
    {
        for (var attempt = 1; ; attempt++)
        {
            var listener = new HttpListener();
            listener.Prefixes.Add($"http://127.0.0.1:{FindFreePort()}/");
            // After the 20th failure the filter no longer matches, and the exception reaches the
            // caller.
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                // Try another port.
            }
        }
    }

    private static int FindFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        // The port is read before the probe is disposed on return, which frees it for the
        // listener.
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
