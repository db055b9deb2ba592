using FleetEngine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>
/// The content server: versions, manifests and bundles as they were built, whole or from some byte on.
/// </summary>
internal sealed class ContentFiles : IWebFeature
{
    public void Map(IEndpointRouteBuilder routes)
    {
        var shelf = routes.ServiceProvider.GetRequiredService<ContentShelf>();
        routes.MapGet(
            $"{LocalWeb.ContentPath}{{area}}/{PathManager.DesktopPlatform}/{{**file}}",
            context => Send(shelf, (string?)context.GetRouteValue("file") ?? "", context));
    }

    private static async Task Send(ContentShelf shelf, string file, HttpContext context)
    {
        var start = context.Request.GetTypedHeaders().Range?.Ranges.First().From ?? 0;
        shelf.Note(file, start);
        var path = shelf.Folder.Length > 0 ? ContentName.Below(Path.GetFullPath(shelf.Folder), file) : null;
        if (path is null || !File.Exists(path) || (shelf.IsMissing && shelf.Hits(file)))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            await context.Response.WriteAsync($"<html>There is no {file} here.</html>");
        }
        else if (shelf.IsGood(file))
        {
            await Results.File(path, enableRangeProcessing: true).ExecuteAsync(context);
        }
        else
        {
            await SendBadly(shelf, path, shelf.IgnoresRanges ? 0 : start, context);
        }
    }

    private static async Task SendBadly(ContentShelf shelf, string path, long start, HttpContext context)
    {
        var content = await File.ReadAllBytesAsync(path);
        if (shelf.IsDamaged && content.Length > 0)
        {
            content[^1] ^= 0x55;
        }

        Array.Resize(ref content, Math.Max(content.Length + shelf.ExtraLength, 0));
        var reply = context.Response;
        if (start > 0)
        {
            reply.StatusCode = start < content.Length
                ? StatusCodes.Status206PartialContent
                : StatusCodes.Status416RangeNotSatisfiable;
            reply.Headers.ContentRange = $"bytes {start}-{content.Length - 1}/{content.Length}";
            start = Math.Min(start, content.Length);
        }

        reply.ContentLength = shelf.HidesLength ? null : content.Length - start;
        var limit = shelf.BreaksAfter > 0 ? Math.Min(start + shelf.BreaksAfter, content.Length) : content.Length;
        for (var at = (int)start; at < limit;)
        {
            // Ten pieces in a second, so that the rate looks steady.
            var count = shelf.BytesPerSecond > 0 ? Math.Max(shelf.BytesPerSecond / 10, 1) : 64 * 1024;
            count = (int)Math.Min(count, limit - at);
            await reply.Body.WriteAsync(content.AsMemory(at, count), context.RequestAborted);
            await reply.Body.FlushAsync(context.RequestAborted);
            at += count;
            if (shelf.BytesPerSecond > 0)
            {
                await Task.Delay(100, context.RequestAborted);
            }
        }

        // Where less was sent than promised, the web server closes the connection by itself.
    }
}
