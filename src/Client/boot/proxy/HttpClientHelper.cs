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

    private static readonly TimeSpan postPatience = TimeSpan.FromSeconds(15);

    private static readonly HttpClient client = HttpClients.CreateClient(TimeSpan.FromSeconds(100));

    /// <summary>Sends a GET request and returns the response body, whatever the status code.</summary>
    /// <exception cref="HttpRequestException">There was no response.</exception>
    public static OrvTask<string> Get(string link) => Send(() => client.GetAsync(link), link);

    /// <summary>Posts plain text and returns the response body, whatever the status code.</summary>
    /// <inheritdoc cref="Get"/>
    public static OrvTask<string> Post(string link, string text) =>
        Send(() => client.PostAsync(link, new StringContent(text, Encoding.UTF8, "text/plain")), link);

    /// <summary>
    /// Posts text as UTF-8 with a timeout of 15 s. Doesn't throw: returns <see cref="Failed"/> if there is no response.
    /// </summary>
    public static async Task<string> PostAsync(string url, string content)
    {
        var status = HttpStatusCode.NoContent;
        try
        {
            using var patience = new CancellationTokenSource(postPatience);
            using var body = new ByteArrayContent(Encoding.UTF8.GetBytes(content));
            using var answer = await client.PostAsync(url, body, patience.Token);
            status = answer.StatusCode;
            EngineLog.Info($"http post async result:{status}");
            if (status != HttpStatusCode.OK)
            {
                EngineLog.Error($"http request fail, code:{status}: {url}");
            }

            return await answer.Content.ReadAsStringAsync(patience.Token);
        }
        catch (Exception error)
        {
            EngineLog.Error(Describe(status, url, error));
            return Failed;
        }
    }

    private static async OrvTask<string> Send(Func<Task<HttpResponseMessage>> send, string link)
    {
        var status = HttpStatusCode.NoContent;
        try
        {
            using var answer = await send();
            status = answer.StatusCode;
            EngineLog.Info($"http post result:{status}");
            return await answer.Content.ReadAsStringAsync();
        }
        catch (Exception error)
        {
            throw new HttpRequestException(Describe(status, link, error), error);
        }
    }

    private static string Describe(HttpStatusCode status, string link, Exception error) =>
        $"http request fail, code:{status}: {link}\n{error}";
}
