using System.Collections.Concurrent;

namespace FleetEngine;

/// <summary>
/// Runs all web requests of the process over shared connections, and cancels them when the engine shuts down.
/// </summary>
internal sealed class WebTransfers : IDisposable
{
    private static readonly HttpClient client = HttpClients.Create();
    private static readonly HttpClient partClient = HttpClients.CreateForParts();
    private static readonly ConcurrentDictionary<Task, CancellationTokenSource> running = [];

    public static Task Run(WebTransfer transfer, CancellationToken cancellation)
    {
        var end = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        var task = Task.Run(
            () => transfer.RunAsync(transfer.CountsBytes ? partClient : client, end.Token), CancellationToken.None);
        running[task] = end;
        task.ContinueWith(
            static done =>
            {
                if (running.TryRemove(done, out var end))
                {
                    end.Dispose();
                }
            },
            TaskScheduler.Default);
        return task;
    }

    /// <summary>Cancels running requests, so that no incomplete files remain.</summary>
    public void Dispose()
    {
        var left = running.ToArray();
        foreach (var (_, end) in left)
        {
            try
            {
                end.Cancel();
            }
            catch (ObjectDisposedException)
            {
                // The request has just finished.
            }
        }

        Task.WaitAll([.. left.Select(static pair => pair.Key)], TimeSpan.FromSeconds(2));
    }
}
