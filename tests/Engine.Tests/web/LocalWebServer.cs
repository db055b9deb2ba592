using System.Net;
using System.Net.Sockets;
using System.Text;

namespace FleetEngine.Tests;

/// <summary>HTTP server on the local machine. A callback writes the responses.</summary>
internal sealed class LocalWebServer : IDisposable
{
    private readonly HttpListener listener = new();

    public LocalWebServer(Action<HttpListenerContext> answer)
    {
        Address = $"http://127.0.0.1:{FreePort()}/";
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Task.Run(async () =>
        {
            while (listener.IsListening)
            {
                var context = await listener.GetContextAsync();
                answer(context);
                context.Response.Close();
            }
        });
    }

    public string Address { get; }

    public static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    public static void Write(HttpListenerContext context, string text, int status = 200)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        context.Response.StatusCode = status;
        context.Response.ContentLength64 = bytes.Length;
        if (context.Request.HttpMethod != "HEAD")
        {
            context.Response.OutputStream.Write(bytes);
        }
    }

    public void Dispose() => listener.Close();
}
