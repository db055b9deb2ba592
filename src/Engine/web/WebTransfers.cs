using System.Collections.Concurrent;

namespace FleetEngine;

/// <summary>
/// Runs all web requests of the process over shared connections, and cancels them when the engine shuts down.
/// </summary>
internal sealed class WebTransfers : IDisposable
{
    private static readonly HttpClient client = HttpClients.CreateClient();
    private static readonly HttpClient rangeClient = HttpClients.CreateForByteRanges();
    private static readonly ConcurrentDictionary<Task, CancellationTokenSource> running = [];

    public static Task Run(WebTransfer transfer, CancellationToken cancellation)
    {
        var cancellationSource = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        var task = Task.Run(
            () => transfer.RunAsync(transfer.NeedsUncompressedSize ? rangeClient : client, cancellationSource.Token),
            CancellationToken.None);
        running[task] = cancellationSource;
        task.ContinueWith(
            static finishedTask =>
            {
                if (running.TryRemove(finishedTask, out var cancellationSource))
                {
                    cancellationSource.Dispose();
                }
            },
            TaskScheduler.Default);
        return task;
    }

    /// <summary>Cancels running requests, so that no incomplete files remain.</summary>
    public void Dispose()
    {
        var remaining = running.ToArray();
        foreach (var (_, cancellationSource) in remaining)
        {
            try
            {
                cancellationSource.Cancel();
            }
            catch (ObjectDisposedException)
            {
                // The request has just finished.
            }
        }

        Task.WaitAll([.. remaining.Select(static pair => pair.Key)], TimeSpan.FromSeconds(2));
    }
}
