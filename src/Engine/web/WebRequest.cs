using System.Text;

namespace FleetEngine;

/// <summary>
/// A web request or local file access that runs in the background. Can be sent once. Poll <see cref="IsDone"/> or yield it
/// in a coroutine. Doesn't throw and has no timeout; check <see cref="Result"/> and <see cref="Error"/>.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    /// <summary>Value of <see cref="Error"/> if the host can't be reached.</summary>
    public const string NoConnectionError = "Cannot connect to destination host";

    private readonly CancellationTokenSource cancellation = new();
    private readonly WebTransfer transfer;
    private Task? task;

    private WebRequest(HttpMethod method, string address, string? file = null, string? form = null) =>
        transfer = new WebTransfer(method, address, file, form);

    public bool IsDone => transfer.Result != WebResult.InProgress;

    public WebResult Result => transfer.Result;

    /// <summary>Error message; empty if there is no error.</summary>
    public string Error => transfer.Error;

    /// <summary>HTTP status code; 0 before the response arrives.</summary>
    public int Status => transfer.Status;

    public long BytesReceived => transfer.BytesReceived;

    /// <summary>
    /// Fraction of the transfer that is done, from 0 to 1. Stays 0 until the end if the server doesn't report the size.
    /// </summary>
    public float Progress =>
        Result == WebResult.Success ? 1f
        : transfer.Length > 0 ? MathF.Min((float)BytesReceived / transfer.Length, 1f)
        : 0f;

    /// <summary>Response body after completion. Empty if it was written to a file.</summary>
    public byte[] Bytes => IsDone ? transfer.Body : [];

    /// <summary>Response body as UTF-8 text.</summary>
    public string Text =>
        Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes[3..] : Bytes);

    public static WebRequest Get(string address) => new(HttpMethod.Get, address);

    /// <summary>
    /// Downloads to a file and creates its folder if needed. The file is created or replaced only after the download is
    /// complete.
    /// </summary>
    public static WebRequest DownloadFile(string address, string path) => new(HttpMethod.Get, address, file: path);

    /// <summary>Requests only the headers.</summary>
    public static WebRequest Head(string address) => new(HttpMethod.Head, address);

    /// <summary>Posts a URL-encoded form.</summary>
    public static WebRequest PostForm(string address, string text) => new(HttpMethod.Post, address, form: text);

    /// <summary>Adds a request header, such as "Range". Call before <see cref="Send"/>.</summary>
    public WebRequest SetHeader(string name, string value)
    {
        transfer.Headers.Add((name, value));
        return this;
    }

    /// <summary>Returns a response header; null if it is missing or the request isn't done.</summary>
    public string? GetReplyHeader(string name) => IsDone ? transfer.ReplyHeaders.GetValueOrDefault(name) : null;

    public WebRequest Send()
    {
        task ??= WebTransfers.Run(transfer, cancellation.Token);
        return this;
    }

    /// <summary>Sends the request and blocks until it is done.</summary>
    public void WaitUntilDone() => Send().task!.Wait();

    /// <summary>Sends the request and blocks until it is done or the timeout expires. Returns true if it is done.</summary>
    public bool WaitUntilDone(TimeSpan timeout) => Send().task!.Wait(timeout);

    /// <summary>Cancels the request, which ends immediately with an error.</summary>
    public void Abort()
    {
        transfer.SetResult(WebResult.ConnectionError, "Request aborted");
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    bool IWait.KeepWaiting() => !IsDone;
}
