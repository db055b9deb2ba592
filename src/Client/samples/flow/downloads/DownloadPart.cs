using System.Net;
using System.Net.Http.Headers;
using WebRequest = FleetEngine.WebRequest;

namespace Orv;

/// <summary>A request for some bytes of a file, the first and the last included.</summary>
internal sealed class DownloadPart(string url, long first, long last)
{
    public WebRequest Request { get; } =
        WebRequest.Get(url).SetHeader("Range", $"bytes={first}-{last}").Send();

    /// <summary>Whether the answer tells another time of change than the file had.</summary>
    public bool IsOfOtherFile(string lastModified) =>
        Request.GetReplyHeader("Last-Modified") is { } now && now != lastModified;

    /// <summary>
    /// Whether just these bytes have come. Some servers know no parts and send the whole, which is as good where that was
    /// asked for.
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
