/*
 * Runs an async method synchronously up to its first pending await and gives the caller a task
 * that is already complete, so awaiting it never waits for the rest.
 */
using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Method builder for async methods that return <see cref="OrvTaskCompleted"/>. Their task is complete from the start.
/// </summary>
public struct AsyncOrvTaskCompletedMethodBuilder
{
    /// <summary>
    /// Null until an await has to suspend, so a method that never does has nothing to release.
    /// </summary>
    private SuspendedMethod? suspended;

    public static AsyncOrvTaskCompletedMethodBuilder Create() => default;

    public readonly OrvTaskCompleted Task => default;

    public readonly void Start<TStateMachine>(ref TStateMachine stateMachine)
        where TStateMachine : IAsyncStateMachine => stateMachine.MoveNext();

    public void AwaitOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : INotifyCompletion
        where TStateMachine : IAsyncStateMachine =>
        SuspendedMethod.Suspend(ref suspended, ref awaiter, ref stateMachine);

    public void AwaitUnsafeOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : ICriticalNotifyCompletion
        where TStateMachine : IAsyncStateMachine =>
        SuspendedMethod.Suspend(ref suspended, ref awaiter, ref stateMachine);

    public readonly void SetResult() => suspended?.Release();

    public readonly void SetException(Exception exception)
    {
        var suspendedMethod = suspended;
        // The caller's task can't carry the exception, so it is reported here.
        OrvTask.HandleException(exception);
        // Comes last, because it clears the state machine that contains this builder.
        suspendedMethod?.Release();
    }

    public readonly void SetStateMachine(IAsyncStateMachine stateMachine)
    {
    }
}
