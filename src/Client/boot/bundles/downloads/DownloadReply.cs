using System.Net;
using System.Net.Http.Headers;
using FleetEngine;

namespace vorpack;

/// <summary>Response of a server to a file download, which may start in the middle of the file.</summary>
/// <param name="StartOffset">Offset in the file of the first byte received.</param>
/// <param name="Length">Number of bytes to receive; null if the server doesn't report it.</param>
internal sealed record DownloadReply(Stream Content, long StartOffset, long? Length, IDisposable Connection) : IDisposable
{
    /// <summary>Reads large blocks from the network, even if the caller reads small ones.</summary>
    private const int BufferSize = 64 * 1024;

    private static readonly HttpClient client = HttpClients.CreateForByteRanges();

    /// <summary>Requests a file from an offset. If the server doesn't support that, requests the whole file.</summary>
    /// <param name="timeout">Timeout for FTP servers. HTTP requests are cancelled by the token.</param>
    /// <exception cref="IOException">The file doesn't exist on the server, or the response is invalid.</exception>
    /// <exception cref="HttpRequestException">The server can't be reached.</exception>
    public static async Task<DownloadReply> RequestAsync(
        string url, long startOffset, TimeSpan timeout, CancellationToken cancelToken)
    {
        if (url.StartsWith("ftp", StringComparison.OrdinalIgnoreCase))
        {
            var ftpDownload = FtpDownload.Open(
                new Uri(url), Download.FtpUserID ?? "", Download.FtpPassword ?? "", startOffset, timeout);
            return new DownloadReply(
                ftpDownload.Content, startOffset, ftpDownload.Length > 0 ? ftpDownload.Length : null, ftpDownload);
        }

        using var request = new HttpRequestMessage(HttpMethod.Get, url) { Version = HttpVersion.Version10 };
        request.Headers.Range = startOffset > 0 ? new RangeHeaderValue(startOffset, null) : null;
        var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancelToken);
        var isPartial = reply.StatusCode == HttpStatusCode.PartialContent;
        if (reply.IsSuccessStatusCode && (!isPartial || reply.Content.Headers.ContentRange?.From == startOffset))
        {
            var content = await reply.Content.ReadAsStreamAsync(cancelToken);
            var length = reply.Content.Headers.ContentLength;
            return new DownloadReply(new BufferedStream(content, BufferSize), isPartial ? startOffset : 0, length, reply);
        }

        reply.Dispose();
        return startOffset > 0 && (isPartial || reply.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
            ? await RequestAsync(url, 0, timeout, cancelToken)
            : throw new IOException($"HTTP/{reply.Version} {(int)reply.StatusCode} {reply.ReasonPhrase}");
    }

    /// <summary>Returns 0 at the end, and also if the server closes the connection early.</summary>
    public async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancelToken)
    {
        try
        {
            return await Content.ReadAsync(buffer, cancelToken);
        }
        catch (HttpIOException error) when (error.HttpRequestError == HttpRequestError.ResponseEnded)
        {
            return 0;
        }
    }

    public void Dispose() => Connection.Dispose();
}
