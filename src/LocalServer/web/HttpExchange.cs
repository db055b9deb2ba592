using System.Globalization;
using System.Net;
using System.Text;

namespace FleetClient.LocalServer;

/// <summary>An HTTP request and the connection for its reply.</summary>
internal sealed class HttpExchange
{
    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    private readonly Stream client;
    private readonly bool isLastRequest;
    private long? remainingBytes;

    /// <param name="header">Request line and headers.</param>
    /// <exception cref="InvalidDataException">The request is invalid or uses unsupported features.</exception>
    public HttpExchange(string header, Stream client, CancellationToken cancellation)
    {
        (this.client, End) = (client, cancellation);
        var lines = header.Split("\r\n");
        if (lines[0].Split(' ') is not [var method, ['/', ..] and var target, "HTTP/1.1" or "HTTP/1.0"]
            || !lines.Skip(1).All(AddHeader)
            || !TryParseNumber(GetHeader("Content-Length") ?? "0", out var length)
            || GetHeader("Transfer-Encoding") is not null)
        {
            throw new InvalidDataException("The request can't be read.");
        }

        (Method, Path) = (method, Uri.UnescapeDataString(target.Split('?')[0]));
        BodyLength = length;
        isLastRequest = lines[0].EndsWith('0') || GetHeader("Connection") == "close";
    }

    public string Method { get; }

    /// <summary>True for a HEAD request, whose reply has no body.</summary>
    public bool IsHeadRequest => Method == "HEAD";

    /// <summary>Path of the URL, such as "/replay/1.log".</summary>
    public string Path { get; }

    public long BodyLength { get; }

    /// <summary>Body of the request. Set after the headers were parsed.</summary>
    public string Body { get; set; } = "";

    /// <summary>Requested byte range, including both ends. The last byte is null for the rest of the file.</summary>
    public (long Start, long? Last) RequestedRange
    {
        get
        {
            if (GetHeader("Range") is not ['b', 'y', 't', 'e', 's', '=', .. var range]
                || range.Split('-') is not [var first, var last]
                || !TryParseNumber(first, out var start))
            {
                return (0, null);
            }

            return last.Length == 0 ? (start, null) : TryParseNumber(last, out var end) && end >= start ? (start, end)
                : (0, null);
        }
    }

    /// <summary>Cancelled when no reply is needed any more.</summary>
    public CancellationToken End { get; }

    public bool HasReply { get; private set; }

    /// <summary>True if the connection can be used for another request, because the end of this reply is known.</summary>
    public bool KeepsConnectionOpen => remainingBytes == 0 && !isLastRequest;

    public Task Reply(HttpStatusCode status, string text) => Reply(status, Encoding.UTF8.GetBytes(text));

    public async Task Reply(HttpStatusCode status, byte[] body)
    {
        await BeginReply(status, body.Length);
        await Send(body);
    }

    /// <summary>Starts a reply that is sent in blocks.</summary>
    /// <param name="length">Total length. Null if unknown. Sending less closes the connection.</param>
    /// <param name="range">Content range of a partial reply, such as "5-9/10".</param>
    /// <param name="lastModified">Last modification time of the file.</param>
    public async Task BeginReply(HttpStatusCode status, long? length, string? range = null, DateTime? lastModified = null)
    {
        (HasReply, remainingBytes) = (true, IsHeadRequest ? 0 : length);
        using var reply = new HttpResponseMessage(status);
        var header = $"HTTP/1.1 {(int)status} {reply.ReasonPhrase}\r\n"
            + (length is null ? "" : $"Content-Length: {length}\r\n")
            + (range is null ? "" : $"Content-Range: bytes {range}\r\n")
            + (lastModified is null ? "" : $"Last-Modified: {lastModified:R}\r\n")
            + (length is null || isLastRequest ? "Connection: close\r\n\r\n" : "\r\n");
        await client.WriteAsync(Encoding.ASCII.GetBytes(header), End);
    }

    public async Task Send(ReadOnlyMemory<byte> data)
    {
        if (IsHeadRequest)
        {
            return;
        }

        await client.WriteAsync(data, End);
        remainingBytes -= data.Length;
    }

    private static bool TryParseNumber(string digits, out long number) =>
        long.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    private string? GetHeader(string name) => headers.GetValueOrDefault(name);

    /// <summary>Adds a header. Returns false if it is invalid or a duplicate, which our clients never send.</summary>
    private bool AddHeader(string line) =>
        line.Split(':', 2) is [{ Length: > 0 } name, var value] && headers.TryAdd(name, value.Trim());
}
