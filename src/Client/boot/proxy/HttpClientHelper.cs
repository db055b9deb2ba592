using System.Net;
using System.Text;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Short web requests during startup. They run in the background and complete on the main thread.</summary>
public static class HttpClientHelper
{
    /// <summary>Text that <see cref="PostAsync"/> returns if the server doesn't respond.</summary>
    public const string Failed = "failed";

    private static readonly TimeSpan postTimeout = TimeSpan.FromSeconds(15);

    private static readonly HttpClient client = HttpClients.CreateClient(TimeSpan.FromSeconds(100));

    /// <summary>Sends a GET request and returns the response body, whatever the status code.</summary>
    /// <exception cref="HttpRequestException">There was no response.</exception>
    public static OrvTask<string> Get(string url) => Send(() => client.GetAsync(url), url);

    /// <summary>Posts plain text and returns the response body, whatever the status code.</summary>
    /// <inheritdoc cref="Get"/>
    public static OrvTask<string> Post(string url, string text) =>
        Send(() => client.PostAsync(url, new StringContent(text, Encoding.UTF8, "text/plain")), url);

    /// <summary>
    /// Posts text as UTF-8 with a timeout of 15 s. Doesn't throw: returns <see cref="Failed"/> if there is no response.
    /// </summary>
    public static async Task<string> PostAsync(string url, string content)
    {
        var status = HttpStatusCode.NoContent;
        try
        {
            using var timeout = new CancellationTokenSource(postTimeout);
            using var body = new ByteArrayContent(Encoding.UTF8.GetBytes(content));
            using var reply = await client.PostAsync(url, body, timeout.Token);
            status = reply.StatusCode;
            EngineLog.Info($"http post async result:{status}");
            if (status != HttpStatusCode.OK)
            {
                EngineLog.Error($"http request fail, code:{status}: {url}");
            }

            return await reply.Content.ReadAsStringAsync(timeout.Token);
        }
        catch (Exception error)
        {
            EngineLog.Error(Describe(status, url, error));
            return Failed;
        }
    }

    private static async OrvTask<string> Send(Func<Task<HttpResponseMessage>> sendRequest, string url)
    {
        var status = HttpStatusCode.NoContent;
        try
        {
            using var reply = await sendRequest();
            status = reply.StatusCode;
            EngineLog.Info($"http post result:{status}");
            return await reply.Content.ReadAsStringAsync();
        }
        catch (Exception error)
        {
            throw new HttpRequestException(Describe(status, url, error), error);
        }
    }

    private static string Describe(HttpStatusCode status, string url, Exception error) =>
        $"http request fail, code:{status}: {url}\n{error}";
}
