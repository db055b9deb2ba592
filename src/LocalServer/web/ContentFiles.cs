/*
 * Answers requests for content files and can spoil the replies with simulated faults. Send checks
 * the platform in the path, then SendFile finds the file, works out the range, sends the headers
 * and lets SendInChunks copy the bytes. The headers must go first, because BeginReply sets the
 * byte count that decides whether the connection stays open.
 */
using System.Net;
using FleetEngine;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>Content server: sends versions, manifests and bundles of the built content. Supports range requests.</summary>
internal static class ContentFiles
{
    private static readonly ContentServerSettings noFaults = new();

    /// <param name="name">Path that starts with the content area and the platform.</param>
    public static Task Send(HttpExchange call, string name, ContentServerSettings settings) =>
        name.Split('/', 3) is [_, PathManager.DesktopPlatform, var file]
            ? SendFile(call, file, settings)
            : call.Reply(HttpStatusCode.NotFound, "");

    private static async Task SendFile(HttpExchange call, string file, ContentServerSettings settings)
    {
        // Comes before any check, so listeners also hear of files that don't exist.
        settings.RaiseRequested(file, call.RequestedRange.Start);
        // An empty folder must be caught here, since Path.GetFullPath throws on an empty path.
        var path = settings.Folder.Length > 0 ? ContentName.GetSafePath(Path.GetFullPath(settings.Folder), file) : null;
        var faults = settings.Hits(file) ? settings : noFaults;
        if (path is null || !File.Exists(path) || faults.IsMissing)
        {
            await call.Reply(HttpStatusCode.NotFound, "<html>There is no such file here.</html>");
            return;
        }

        await using var content = Open(path, faults);
        var (start, last) = faults.IgnoresRanges ? (0, null) : call.RequestedRange;
        // An empty file requested from 0 passes this check and gets a normal reply of length 0.
        if (start > 0 && start >= content.Length)
        {
            await call.BeginReply(HttpStatusCode.RequestedRangeNotSatisfiable, 0, $"*/{content.Length}");
            return;
        }

        // For a file of 10 bytes, the range 5-99 gives end 9 and length 5, so status 206 with
        // "5-9/10". Without a range, the length is 10 and the status 200.
        var end = Math.Min(last ?? long.MaxValue, content.Length - 1);
        var length = end + 1 - start;
        var isPart = length < content.Length;
        await call.BeginReply(
            isPart ? HttpStatusCode.PartialContent : HttpStatusCode.OK,
            faults.HidesLength ? null : length,
            isPart ? $"{start}-{end}/{content.Length}" : null,
            File.GetLastWriteTimeUtc(path));
        content.Position = start;
        // The headers have already promised the full length. Sending less leaves a remainder in
        // the exchange, which makes HttpConnection close the connection.
        length = call.IsHeadRequest ? 0 : faults.DisconnectAfterBytes > 0 ? Math.Min(length, faults.DisconnectAfterBytes)
            : length;
        await SendInChunks(call, content, length, faults);
    }

    private static Stream Open(string path, ContentServerSettings faults)
    {
        // Faults that change the content work on a copy in memory, so the file on disk stays
        // intact.
        if (!faults.IsDamaged && faults.ExtraLength == 0)
        {
            return File.OpenRead(path);
        }

        var content = File.ReadAllBytes(path);
        if (faults.IsDamaged && content.Length > 0)
        {
            content[^1] ^= 0x55;
        }

        // Filler bytes are 0, and cutting off more than there is gives an empty file instead of a
        // negative size, which would throw.
        Array.Resize(ref content, Math.Max(content.Length + faults.ExtraLength, 0));
        return new MemoryStream(content);
    }

    private static async Task SendInChunks(HttpExchange call, Stream content, long length, ContentServerSettings faults)
    {
        // Ten blocks per second, for a steady transfer rate.
        var buffer = new byte[faults.BytesPerSecond > 0 ? Math.Max(faults.BytesPerSecond / 10, 1) : 64 * 1024];
        // Never reads past the range: once length is 0, the read gets an empty buffer, returns 0
        // and ends the loop.
        while (await content.ReadAsync(buffer.AsMemory(0, (int)Math.Min(buffer.Length, length))) is > 0 and var byteCount)
        {
            await call.Send(buffer.AsMemory(0, byteCount));
            length -= byteCount;
            if (faults.BytesPerSecond > 0)
            {
                await Task.Delay(100, call.End);
            }
        }
    }
}
