using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Pooled task type of the framework. Await it exactly once, or call <see cref="Coroutine"/>. Reading the result returns it
/// to the pool, so don't use it afterwards.
/// </summary>
[AsyncMethodBuilder(typeof(OrvAsyncTaskMethodBuilder))]
public sealed class OrvTask : OrvTaskBase
{
    private const int MaxPooled = 1000;

    private static readonly Queue<OrvTask> pool = new();

    private OrvTask(bool fromPool)
        : base(fromPool)
    {
    }

    /// <summary>Called for exceptions in tasks that aren't awaited. If null, they are logged.</summary>
    public static Action<Exception>? ExceptionHandler { get; set; }

    public static OrvTaskCompleted CompletedTask => default;

    public static OrvTask Create(bool fromPool) =>
        fromPool && pool.TryDequeue(out var pooled) ? pooled : new OrvTask(fromPool);

    public OrvTask GetAwaiter() => this;

    public void SetResult() => Complete(AwaiterStatus.Succeeded);

    public void GetResult()
    {
        if (!IsCompleted)
        {
            throw new NotSupportedException("OrvTask does not allow call GetResult directly when task not completed. "
                + "Please use 'await'.");
        }

        var exception = TakeException();
        if (FromPool && pool.Count <= MaxPooled)
        {
            pool.Enqueue(this);
        }

        exception?.Throw();
    }

    /// <summary>Runs the task without awaiting it. Exceptions go to <see cref="ExceptionHandler"/>.</summary>
    public void Coroutine() => AwaitAsVoid().Coroutine();

    internal static void HandleException(Exception exception)
    {
        if (ExceptionHandler is { } handler)
        {
            handler(exception);
        }
        else
        {
            Log.Error(exception);
        }
    }

    private async OrvVoid AwaitAsVoid() => await this;
}
