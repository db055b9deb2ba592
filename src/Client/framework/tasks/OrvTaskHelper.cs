namespace Orv;

/// <summary>Waits for several tasks at once.</summary>
public static class OrvTaskHelper
{
    public static bool IsCancel(this OrvCancellationToken? token) => token != null && token.IsDispose();

    /// <summary>
    /// Waits until one task has succeeded, or none is left that can. False when there was no success or the token is
    /// cancelled by then; the token does not cut the wait short. Faults go to the handler of <see cref="OrvTask"/>.
    /// </summary>
    public static OrvTask<bool> WaitAny(IReadOnlyList<OrvTask> tasks, OrvCancellationToken? token = null) =>
        Wait(tasks, Math.Min(1, tasks.Count), token);

    /// <summary>
    /// Waits until all tasks have ended; true when all succeeded. Otherwise as <see cref="WaitAny"/>.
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

    /// <summary>
    /// Opens, for the one who waits, at the wanted number of successes or when no task is left running.
    /// </summary>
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
