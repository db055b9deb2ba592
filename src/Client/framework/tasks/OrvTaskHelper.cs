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

    private static async OrvTask<bool> Wait(IReadOnlyList<OrvTask> tasks, int successes, OrvCancellationToken? token)
    {
        if (tasks.Count == 0)
        {
            return false;
        }

        var blocker = new CoroutineBlocker(successes, tasks.Count);
        var opened = blocker.WaitAsync();
        for (var i = 0; i < tasks.Count; i++)
        {
            blocker.Watch(tasks[i]).Coroutine();
        }

        return await opened && !token.IsCancel();
    }

    /// <summary>Completes when the required number of tasks has succeeded, or when none is running any more.</summary>
    private sealed class CoroutineBlocker(int successesMissing, int running)
    {
        private OrvTask<bool>? opened = OrvTask<bool>.Create(true);

        public OrvTask<bool> WaitAsync() => opened!;

        public async OrvVoid Watch(OrvTask task)
        {
            try
            {
                await task;
                successesMissing--;
            }
            catch (Exception exception)
            {
                OrvTask.ReportFault(exception);
            }

            running--;
            if (opened is { } waiting && (successesMissing == 0 || running == 0))
            {
                opened = null;
                waiting.SetResult(successesMissing == 0);
            }
        }
    }
}
