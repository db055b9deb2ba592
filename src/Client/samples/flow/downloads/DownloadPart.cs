using System.Net;
using System.Net.Http.Headers;
using WebRequest = FleetEngine.WebRequest;

namespace Orv;

/// <summary>HTTP request for a byte range of a file, including both ends.</summary>
internal sealed class DownloadPart(string url, long firstByte, long lastByte)
{
    public WebRequest Request { get; } =
        WebRequest.Get(url).SetHeader("Range", $"bytes={firstByte}-{lastByte}").Send();

    /// <summary>True if the file was changed on the server since the download began.</summary>
    public bool HasFileChanged(string lastModified) =>
        Request.GetReplyHeader("Last-Modified") is { } currentModified && currentModified != lastModified;

    /// <summary>
    /// True if the reply contains exactly the requested bytes. Servers without range support send the whole file, which is
    /// accepted if the whole file was requested.
    /// </summary>
    public bool HasRequestedBytes(long fileLength) =>
        Request.Bytes.Length == lastByte - firstByte + 1 && (HttpStatusCode)Request.Status switch
    {
        HttpStatusCode.PartialContent =>
            ContentRangeHeaderValue.TryParse(Request.GetReplyHeader("Content-Range"), out var sentRange)
            && (sentRange.From, sentRange.To) == (firstByte, lastByte) && (sentRange.Length ?? fileLength) == fileLength,
        HttpStatusCode.OK => firstByte == 0 && lastByte == fileLength - 1,
        _ => false,
    };
}
