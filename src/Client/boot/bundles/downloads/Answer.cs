using System.Net;
using System.Net.Http.Headers;
using FleetEngine;

namespace vorpack;

/// <summary>A file that a server sends, from some byte on.</summary>
/// <param name="Start">The place in the file of the first byte that comes.</param>
/// <param name="Length">How many bytes will come; null when the server does not tell.</param>
internal sealed record Answer(Stream Content, long Start, long? Length, IDisposable Connection) : IDisposable
{
    /// <summary>Much is taken off the line at once, however little is asked for at a time.</summary>
    private const int BufferSize = 64 * 1024;

    private static readonly HttpClient Client = HttpClients.CreateForParts();

    /// <summary>Asks for the rest of a file. Servers that can't send a rest are asked for all of it.</summary>
    /// <param name="patience">How long an FTP server may be silent; for others the token decides.</param>
    /// <exception cref="IOException">The server has no such file, or does not answer as it should.</exception>
    /// <exception cref="HttpRequestException">It can't be reached.</exception>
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
        var reply = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop);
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

    /// <summary>0 at the end, and when the server breaks off before it.</summary>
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
