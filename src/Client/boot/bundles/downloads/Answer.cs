using System.Net;
using System.Net.Http.Headers;
using FleetEngine;

namespace vorpack;

/// <summary>Response of a server to a file download, which may start in the middle of the file.</summary>
/// <param name="Start">Offset in the file of the first byte received.</param>
/// <param name="Length">Number of bytes to receive; null if the server doesn't report it.</param>
internal sealed record Answer(Stream Content, long Start, long? Length, IDisposable Connection) : IDisposable
{
    /// <summary>Reads large blocks from the network, even if the caller reads small ones.</summary>
    private const int BufferSize = 64 * 1024;

    private static readonly HttpClient client = HttpClients.CreateForByteRanges();

    /// <summary>Requests a file from an offset. If the server doesn't support that, requests the whole file.</summary>
    /// <param name="patience">Timeout for FTP servers. HTTP requests are cancelled by the token.</param>
    /// <exception cref="IOException">The file doesn't exist on the server, or the response is invalid.</exception>
    /// <exception cref="HttpRequestException">The server can't be reached.</exception>
    public static async Task<Answer> AskAsync(string url, long start, TimeSpan patience, CancellationToken stop)
    {
        if (url.StartsWith("ftp", StringComparison.OrdinalIgnoreCase))
        {
            var file = FtpDownload.Open(
                new Uri(url), Download.FtpUserID ?? "", Download.FtpPassword ?? "", start, patience);
            return new Answer(file.Content, start, file.Length > 0 ? file.Length : null, file);
        }

        using var request = new HttpRequestMessage(HttpMethod.Get, url) { Version = HttpVersion.Version10 };
        request.Headers.Range = start > 0 ? new RangeHeaderValue(start, null) : null;
        var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop);
        var isRest = reply.StatusCode == HttpStatusCode.PartialContent;
        if (reply.IsSuccessStatusCode && (!isRest || reply.Content.Headers.ContentRange?.From == start))
        {
            var content = await reply.Content.ReadAsStreamAsync(stop);
            var length = reply.Content.Headers.ContentLength;
            return new Answer(new BufferedStream(content, BufferSize), isRest ? start : 0, length, reply);
        }

        reply.Dispose();
        return start > 0 && (isRest || reply.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
            ? await AskAsync(url, 0, patience, stop)
            : throw new IOException($"HTTP/{reply.Version} {(int)reply.StatusCode} {reply.ReasonPhrase}");
    }

    /// <summary>Returns 0 at the end, and also if the server closes the connection early.</summary>
    public async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken stop)
    {
        try
        {
            return await Content.ReadAsync(buffer, stop);
        }
        catch (HttpIOException error) when (error.HttpRequestError == HttpRequestError.ResponseEnded)
        {
            return 0;
        }
    }

    public void Dispose() => Connection.Dispose();
}
