using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>Method builder for async methods that return an <see cref="OrvTask"/>.</summary>
public struct OrvAsyncTaskMethodBuilder
{
    private OrvTask tcs;
    private SuspendedMethod? suspended;

    public static OrvAsyncTaskMethodBuilder Create() => new() { tcs = OrvTask.Create(true) };

    public readonly OrvTask Task => tcs;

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

    public readonly void SetResult()
    {
        // Copy the fields first: this builder is part of the state machine, which is reset by Release and may be reused.
        var (task, suspendedMethod) = (tcs, suspended);
        task.SetResult();
        suspendedMethod?.Release();
    }

    public readonly void SetException(Exception exception)
    {
        var (task, suspendedMethod) = (tcs, suspended);
        task.SetException(exception);
        suspendedMethod?.Release();
    }

    public readonly void SetStateMachine(IAsyncStateMachine stateMachine)
    {
    }
}
