using System.Net;
using System.Net.Http.Headers;
using WebRequest = FleetEngine.WebRequest;

namespace Orv;

/// <summary>HTTP request for a byte range of a file, including both ends.</summary>
internal sealed class DownloadPart(string url, long first, long last)
{
    public WebRequest Request { get; } =
        WebRequest.Get(url).SetHeader("Range", $"bytes={first}-{last}").Send();

    /// <summary>True if the file was changed on the server since the download began.</summary>
    public bool IsOfOtherFile(string lastModified) =>
        Request.GetReplyHeader("Last-Modified") is { } now && now != lastModified;

    /// <summary>
    /// True if the reply contains exactly the requested bytes. Servers without range support send the whole file, which is
    /// accepted if the whole file was requested.
    /// </summary>
    public bool IsAsAsked(long wholeLength) => Request.Bytes.Length == last - first + 1 && (HttpStatusCode)Request.Status switch
    {
        HttpStatusCode.PartialContent =>
            ContentRangeHeaderValue.TryParse(Request.GetReplyHeader("Content-Range"), out var sent)
            && (sent.From, sent.To) == (first, last) && (sent.Length ?? wholeLength) == wholeLength,
        HttpStatusCode.OK => first == 0 && last == wholeLength - 1,
        _ => false,
    };
}
