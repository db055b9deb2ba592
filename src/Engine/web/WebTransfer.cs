/*
 * Carries out one request in the background: RunAsync opens a local file or sends an HTTP request,
 * takes over the status and headers, and streams the body to memory or to a file. Success and
 * exceptions both end in SetResult, where the first call wins, so WebRequest.Abort can finish the
 * request while the transfer is still unwinding. Request headers must be complete before RunAsync
 * starts, since they are read there without a lock.
 */
using System.Net.Http.Headers;

namespace FleetEngine;

/// <summary>
/// Background part of a <see cref="WebRequest"/>. The result is set once and last; until then, read only the byte counts.
/// </summary>
internal sealed class WebTransfer(HttpMethod method, string address, string? file, string? form)
{
    /// <summary>
    /// Maximum size of a buffer that is allocated in advance, because a server could report any size.
    /// </summary>
    private const int MaxInitialBufferSize = 16 * 1024 * 1024;

    private readonly Lock stateLock = new();
    private volatile WebResult result;
    private long bytesReceived;

    public List<(string Name, string Value)> Headers { get; } = [];

    /// <summary>
    /// True if the caller needs the uncompressed size, so that compression must be off: for a range or a HEAD request.
    /// </summary>
    public bool NeedsUncompressedSize => method == HttpMethod.Head
        || Headers.Exists(static header => header.Name.Equals("Range", StringComparison.OrdinalIgnoreCase));

    public Dictionary<string, string> ReplyHeaders { get; private set; } = [];

    public WebResult Result => result;

    public string Error { get; private set; } = "";

    public int Status { get; private set; }

    /// <summary>Size reported by the server; 0 if unknown.</summary>
    public long Length { get; private set; }

    public long BytesReceived => Interlocked.Read(ref bytesReceived);

    public byte[] Body { get; private set; } = [];

    /// <summary>Sets the result, unless there already is one.</summary>
    public void SetResult(WebResult newResult, string error = "")
    {
        // Checking and setting must be one step: Abort and the worker can arrive together, and the
        // message of one could end up with the result of the other.
        lock (stateLock)
        {
            if (result == WebResult.InProgress)
            {
                // Error is written before the volatile result, so a thread that sees the new
                // result without taking the lock also sees its message.
                Error = error;
                result = newResult;
            }
        }
    }

    public async Task RunAsync(HttpClient client, CancellationToken cancellation)
    {
        try
        {
            if (LocalFile.GetPath(address) is { } path)
            {
                await using var stream = LocalFile.OpenFile(path);
                Length = stream.Length;
                await ReceiveAsync(stream, storesBody: true, cancellation);
                SetResult(WebResult.Success);
                return;
            }

            using var request = CreateRequest();
            // Returns once the headers are here. By default the whole body would be buffered
            // first, with no progress to show and large downloads held in memory.
            using var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation);
            ReadHeaders(reply);
            await using var body = await reply.Content.ReadAsStreamAsync(cancellation);
            await ReceiveAsync(body, storesBody: reply.IsSuccessStatusCode, cancellation);
            SetResult(
                reply.IsSuccessStatusCode ? WebResult.Success : WebResult.HttpError,
                reply.IsSuccessStatusCode ? "" : $"HTTP/{reply.Version} {Status} {reply.ReasonPhrase}");
        }
        catch (Exception error)
        {
            // Cancellation arrives here too. After an Abort the result is already set, so this
            // call changes nothing.
            SetResult(WebErrors.GetResult(error), WebErrors.GetMessage(error));
        }
    }

    private HttpRequestMessage CreateRequest()
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            throw new UriFormatException("Malformed URL");
        }

        var request = new HttpRequestMessage(method, uri);
        if (form is not null)
        {
            request.Content = new StringContent(Uri.EscapeDataString(form));
            request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded");
        }

        foreach (var (name, value) in Headers)
        {
            // Headers that describe the body, such as Content-Type, are refused by the request and
            // belong to its content. The old value is removed first, so that the caller's replaces
            // it instead of joining it. Without a form, such a header is dropped.
            if (!request.Headers.TryAddWithoutValidation(name, value) && request.Content is { } content)
            {
                content.Headers.Remove(name);
                content.Headers.TryAddWithoutValidation(name, value);
            }
        }

        return request;
    }

    private void ReadHeaders(HttpResponseMessage reply)
    {
        Status = (int)reply.StatusCode;
        // The size is missing for chunked replies and for those the client decompresses, so Length
        // is 0 there and the body takes the growing buffer.
        Length = reply.Content.Headers.ContentLength ?? 0;
        ReplyHeaders = reply.Headers.Concat(reply.Content.Headers).ToDictionary(
            static header => header.Key,
            static header => string.Join(", ", header.Value),
            StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Saves the response to the file or to memory. An error page is never written to the file.</summary>
    private async Task ReceiveAsync(Stream source, bool storesBody, CancellationToken cancellation)
    {
        // A HEAD reply states the size of a body that never comes; 5,000,000 would allocate that
        // much for nothing.
        if (file is null && Length is > 0 and <= MaxInitialBufferSize && method != HttpMethod.Head)
        {
            Body = await ReadAsync(source, (int)Length, cancellation);
            return;
        }

        if (file is null || !storesBody)
        {
            using var memory = new MemoryStream();
            await CopyAsync(source, memory, cancellation);
            Body = memory.ToArray();
            return;
        }

        using var outputFile = new AtomicFileWriter(file);
        await CopyAsync(source, outputFile.Stream, cancellation);
        // A cancellation after the last read would otherwise go unnoticed. Throwing before Commit
        // keeps the existing file and lets the writer delete its temporary one.
        cancellation.ThrowIfCancellationRequested();
        outputFile.Commit();
    }

    /// <summary>Reads a response of known size directly into its final array.</summary>
    private async Task<byte[]> ReadAsync(Stream source, int length, CancellationToken cancellation)
    {
        var body = GC.AllocateUninitializedArray<byte>(length);
        var count = 0;
        // One read may return fewer bytes than asked for, so this repeats until the array is full
        // or the stream ends. If 600 of 1000 bytes came, the uninitialized rest is cut off below.
        while (count < length && await source.ReadAsync(body.AsMemory(count), cancellation) is > 0 and var readCount)
        {
            count += readCount;
            Interlocked.Add(ref bytesReceived, readCount);
        }

        return count == length ? body : body[..count];
    }

    private async Task CopyAsync(Stream source, Stream destination, CancellationToken cancellation)
    {
        var buffer = new byte[64 * 1024];
        while (await source.ReadAsync(buffer, cancellation) is > 0 and var count)
        {
            // Only the write is wrapped: a full disk becomes ProcessingError, while an IOException
            // from reading the source remains a ConnectionError.
            try
            {
                await destination.WriteAsync(buffer.AsMemory(0, count), cancellation);
            }
            catch (IOException error)
            {
                throw new ProcessingException(error.Message, error);
            }

            Interlocked.Add(ref bytesReceived, count);
        }
    }
}
