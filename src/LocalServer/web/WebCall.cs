using System.Globalization;
using System.Net;
using System.Text;

namespace FleetClient.LocalServer;

/// <summary>A request over HTTP, and the way back to whoever sent it.</summary>
internal sealed class WebCall
{
    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    private readonly Stream client;
    private readonly bool isLast;
    private long? left;

    /// <param name="head">All before the empty line.</param>
    /// <exception cref="InvalidDataException">This is no request, or more than clients of ours need.</exception>
    public WebCall(string head, Stream client, CancellationToken end)
    {
        (this.client, End) = (client, end);
        var lines = head.Split("\r\n");
        if (lines[0].Split(' ') is not [var method, ['/', ..] and var target, "HTTP/1.1" or "HTTP/1.0"]
            || !lines.Skip(1).All(AddHeader)
            || !TryRead(Header("Content-Length") ?? "0", out var length)
            || Header("Transfer-Encoding") is not null)
        {
            throw new InvalidDataException("The request can't be read.");
        }

        (Method, Path) = (method, Uri.UnescapeDataString(target.Split('?')[0]));
        BodyLength = length;
        isLast = lines[0].EndsWith('0') || Header("Connection") == "close";
    }

    public string Method { get; }

    /// <summary>Whether the client wants to know of an answer, and not to get it.</summary>
    public bool AsksForHead => Method == "HEAD";

    /// <summary>Such as "/replay/1.log".</summary>
    public string Path { get; }

    public long BodyLength { get; }

    /// <summary>Comes behind the head.</summary>
    public string Body { get; set; } = "";

    /// <summary>The first byte that is asked for, and the last; none asks for all to the end.</summary>
    public (long Start, long? Last) Part
    {
        get
        {
            if (Header("Range") is not ['b', 'y', 't', 'e', 's', '=', .. var range]
                || range.Split('-') is not [var first, var last]
                || !TryRead(first, out var start))
            {
                return (0, null);
            }

            return last.Length == 0 ? (start, null) : TryRead(last, out var end) && end >= start ? (start, end) : (0, null);
        }
    }

    /// <summary>Comes when no answer is needed any more.</summary>
    public CancellationToken End { get; }

    public bool HasAnswer { get; private set; }

    /// <summary>Whether the client can tell where the answer ends, and may ask for more.</summary>
    public bool LeavesOpen => left == 0 && !isLast;

    public Task Answer(HttpStatusCode status, string text) => Answer(status, Encoding.UTF8.GetBytes(text));

    public async Task Answer(HttpStatusCode status, byte[] body)
    {
        await Begin(status, body.Length);
        await Send(body);
    }

    /// <summary>Begins an answer that is sent in pieces.</summary>
    /// <param name="length">How much will come; null does not tell, and less than this breaks the answer off.</param>
    /// <param name="range">Which part of a file it is, such as "5-9/10".</param>
    /// <param name="changed">When the file was changed.</param>
    public async Task Begin(HttpStatusCode status, long? length, string? range = null, DateTime? changed = null)
    {
        (HasAnswer, left) = (true, AsksForHead ? 0 : length);
        using var reply = new HttpResponseMessage(status);
        var head = $"HTTP/1.1 {(int)status} {reply.ReasonPhrase}\r\n"
            + (length is null ? "" : $"Content-Length: {length}\r\n")
            + (range is null ? "" : $"Content-Range: bytes {range}\r\n")
            + (changed is null ? "" : $"Last-Modified: {changed:R}\r\n")
            + (length is null || isLast ? "Connection: close\r\n\r\n" : "\r\n");
        await client.WriteAsync(Encoding.ASCII.GetBytes(head), End);
    }

    public async Task Send(ReadOnlyMemory<byte> piece)
    {
        if (AsksForHead)
        {
            return;
        }

        await client.WriteAsync(piece, End);
        left -= piece.Length;
    }

    private static bool TryRead(string digits, out long number) =>
        long.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    private string? Header(string name) => headers.GetValueOrDefault(name);

    /// <summary>Our clients name each header once.</summary>
    private bool AddHeader(string line) =>
        line.Split(':', 2) is [{ Length: > 0 } name, var value] && headers.TryAdd(name, value.Trim());
}
