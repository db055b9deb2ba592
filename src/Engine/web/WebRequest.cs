using System.Text;

namespace FleetEngine;

/// <summary>
/// One request to a web address or for a file of the package. It is sent once, runs in the background and is asked how
/// far it is, or yielded in a routine. It raises nothing and never gives up by itself: <see cref="Result"/> and
/// <see cref="Error"/> tell how it ended.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    /// <summary>The error of a host that can't be reached.</summary>
    public const string NoConnection = "Cannot connect to destination host";

    private readonly CancellationTokenSource cancellation = new();
    private readonly WebTransfer transfer;
    private Task? task;

    private WebRequest(HttpMethod method, string address, string? file = null, string? form = null) =>
        transfer = new WebTransfer(method, address, file, form);

    public bool IsDone => transfer.Result != WebResult.InProgress;

    public WebResult Result => transfer.Result;

    /// <summary>What went wrong; empty while all is well.</summary>
    public string Error => transfer.Error;

    /// <summary>The number of the HTTP status; 0 before there is an answer.</summary>
    public int Status => transfer.Status;

    public long BytesReceived => transfer.BytesReceived;

    /// <summary>0 to 1; stays 0 until the end when the host does not tell the size.</summary>
    public float Progress =>
        Result == WebResult.Success ? 1f
        : transfer.Length > 0 ? MathF.Min((float)BytesReceived / transfer.Length, 1f)
        : 0f;

    /// <summary>What was received, once it is done; empty when it went into a file.</summary>
    public byte[] Bytes => IsDone ? transfer.Body : [];

    /// <summary>What was received, read as UTF-8.</summary>
    public string Text =>
        Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes[3..] : Bytes);

    public static WebRequest Get(string address) => new(HttpMethod.Get, address);

    /// <summary>
    /// Gets into a file, whose folder is made when it is missing. The file appears, or replaces an older one, only when
    /// all of it has come.
    /// </summary>
    public static WebRequest GetFile(string address, string path) => new(HttpMethod.Get, address, file: path);

    /// <summary>Asks for the headers alone.</summary>
    public static WebRequest Head(string address) => new(HttpMethod.Head, address);

    /// <summary>Posts a text as a form, escaped as UTF-8.</summary>
    public static WebRequest PostForm(string address, string text) => new(HttpMethod.Post, address, form: text);

    /// <summary>Adds a header, such as "Range"; before sending.</summary>
    public WebRequest SetHeader(string name, string value)
    {
        transfer.Headers.Add((name, value));
        return this;
    }

    /// <summary>A header of the answer; none when there is none of this name.</summary>
    public string? GetReplyHeader(string name) => IsDone ? transfer.ReplyHeaders.GetValueOrDefault(name) : null;

    public WebRequest Send()
    {
        task ??= WebTransfers.Run(transfer, cancellation.Token);
        return this;
    }

    /// <summary>Holds up the caller until the request is done.</summary>
    public void WaitUntilDone() => Send().task!.Wait();

    /// <summary>The same for so long at most; answers whether the request is done.</summary>
    public bool WaitUntilDone(TimeSpan patience) => Send().task!.Wait(patience);

    /// <summary>Gives up a running request, which ends at once with an error.</summary>
    public void Abort()
    {
        transfer.End(WebResult.ConnectionError, "Request aborted");
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    bool IWait.Advance() => !IsDone;
}
