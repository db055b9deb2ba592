namespace Orv;

/// <summary>Awaits several tasks at once.</summary>
public static class OrvTaskHelper
{
    public static bool IsCancel(this OrvCancellationToken? token) => token != null && token.IsDispose();

    /// <summary>
    /// Waits until one task succeeds or all have failed. Returns false if none succeeded or the token is cancelled at the
    /// end; cancelling doesn't end the wait early. Exceptions go to <see cref="OrvTask.ExceptionHandler"/>.
    /// </summary>
    public static OrvTask<bool> WaitAny(IReadOnlyList<OrvTask> tasks, OrvCancellationToken? token = null) =>
        Wait(tasks, Math.Min(1, tasks.Count), token);

    /// <summary>
    /// Waits until all tasks have ended. Returns true if all succeeded and the token isn't cancelled. Cancelling
    /// doesn't end the wait early. Exceptions go to <see cref="OrvTask.ExceptionHandler"/>.
    /// </summary>
    public static OrvTask<bool> WaitAll(IReadOnlyList<OrvTask> tasks, OrvCancellationToken? token = null) =>
        Wait(tasks, tasks.Count, token);

    private static async OrvTask<bool> Wait(IReadOnlyList<OrvTask> tasks, int requiredSuccesses, OrvCancellationToken? token)
    {
        if (tasks.Count == 0)
        {
            return false;
        }

        var blocker = new CoroutineBlocker(requiredSuccesses, tasks.Count);
        var completion = blocker.WaitAsync();
        for (var i = 0; i < tasks.Count; i++)
        {
            blocker.WatchAsync(tasks[i]).Coroutine();
        }

        return await completion && !token.IsCancel();
    }

    /// <summary>Completes when the required number of tasks has succeeded, or when none is running any more.</summary>
    private sealed class CoroutineBlocker(int missingSuccesses, int runningTasks)
    {
        private OrvTask<bool>? completion = OrvTask<bool>.Create(true);

        public OrvTask<bool> WaitAsync() => completion!;

        public async OrvVoid WatchAsync(OrvTask task)
        {
            try
            {
                await task;
                missingSuccesses--;
            }
            catch (Exception exception)
            {
                OrvTask.HandleException(exception);
            }

            runningTasks--;
            if (completion is { } pendingCompletion && (missingSuccesses == 0 || runningTasks == 0))
            {
                completion = null;
                pendingCompletion.SetResult(missingSuccesses == 0);
            }
        }
    }
}
