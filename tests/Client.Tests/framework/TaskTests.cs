/*
 * Completes tasks by hand, without an engine or a clock. Continuations run inside the completing
 * call, so the recorded calls have a fixed order. Exceptions that nobody awaits reach the static
 * OrvTask.ExceptionHandler, which the constructor points at the errors list and Dispose clears.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary><see cref="OrvTask"/>: continuations, exceptions, pooling and combined tasks.</summary>
public sealed class TaskTests : System.IDisposable
{
    private readonly List<string> calls = [];
    private readonly List<Exception> errors = [];

    public TaskTests() => OrvTask.ExceptionHandler = errors.Add;

    public void Dispose() => OrvTask.ExceptionHandler = null;

    [Fact]
    public void TaskContinuationRunsInsideSetResult()
    {
        var task = OrvTask<int>.Create(true);
        // Coroutine starts the method without awaiting it; it runs up to the await of the pending
        // task and returns here.
        Chain().Coroutine();
        calls.Add("waits");
        task.SetResult(7);
        calls.Add("after SetResult");

        Assert.Equal(["waits", "got 7", "outer 8", "after SetResult"], calls);

        async OrvTask<int> Inner()
        {
            var value = await task;
            calls.Add($"got {value}");
            return value + 1;
        }

        async OrvTask Chain() => calls.Add($"outer {await Inner()}");
    }

    [Fact]
    public void TaskCompletesOnceAndResumesItsLastAwaiter()
    {
        var task = OrvTask.Create(true);
        // Reading a pending task throws instead of blocking.
        Assert.Throws<NotSupportedException>(task.GetResult);
        task.OnCompleted(() => calls.Add("first"));
        // A task holds one continuation, so this one replaces the first.
        task.OnCompleted(() => calls.Add("second"));
        task.SetResult();

        var error = Assert.Throws<InvalidOperationException>(() => task.SetException(new Exception("late")));

        Assert.Equal("TaskT_TransitionToFinal_AlreadyCompleted", error.Message);
        Assert.Equal(["second"], calls);
    }

    [Fact]
    public void TaskExceptionReachesTheHandlerOnce()
    {
        // The signal suspends Inner, so its exception is thrown from a continuation and not during
        // the first call.
        var startSignal = OrvTask.Create(true);
        Outer().Coroutine();
        startSignal.SetResult();

        Assert.Equal("broken", Assert.Single(errors).Message);
        // Passing through Outer must not lose the place where the exception was thrown.
        Assert.Contains(nameof(Inner), errors[0].StackTrace);

        async OrvTask Inner()
        {
            await startSignal;
            throw new InvalidOperationException("broken");
        }

        async OrvTask Outer() => await Inner();
    }

    [Fact]
    public void AsyncMethodCanBeCalledAgainInItsContinuation()
    {
        var pendingTasks = new Queue<OrvTask<int>>();
        RunLoop().Coroutine();
        for (var i = 1; i <= 50; i++)
        {
            // Each result resumes DoubleAsync and then RunLoop, which calls DoubleAsync again
            // before SetResult returns. So SetResult(3) adds "3 6" and queues the fourth task, and
            // the queue has an entry for every turn.
            pendingTasks.Dequeue().SetResult(i);
        }

        Assert.Equal(Enumerable.Range(1, 50).Select(i => $"{i} {i * 2}"), calls);

        async OrvTask<int> DoubleAsync()
        {
            var pendingTask = OrvTask<int>.Create(true);
            pendingTasks.Enqueue(pendingTask);
            var value = await pendingTask;
            return value * 2;
        }

        async OrvTask RunLoop()
        {
            for (var i = 1; i <= 50; i++)
            {
                calls.Add($"{i} {await DoubleAsync()}");
            }
        }
    }

    /// <summary>
    /// The pool of tasks without a result stops growing at its limit; the pool of tasks with a result is cleared there.
    /// </summary>
    [Fact]
    public void CompletedTasksArePooledUpToALimit()
    {
        const int MaxPooled = 1000;
        // 3000 tasks are more than the pool can hold, so creating them also uses up what other
        // tests have left in it.
        var tasks = Enumerable.Range(0, 3 * MaxPooled).Select(static _ => OrvTask.Create(true)).ToList();
        tasks.ForEach(static task => task.SetResult());
        // GetResult is called for its side effect: it returns the finished task to the pool.
        tasks.ForEach(static task => task.GetResult());
        var reusedTasks = Enumerable.Range(0, 3 * MaxPooled).Select(static _ => OrvTask.Create(true)).ToHashSet();
        // The limit is checked before a task is added, so one more than MaxPooled fits: 1001 of
        // the 3000 come back.
        Assert.Equal(MaxPooled + 1, tasks.Count(reusedTasks.Contains));

        // The first 1001 fill the pool. The 1002nd finds it over the limit, empties it and is then
        // added alone, so it is the next one handed out and the one after that is new. Each result
        // type has its own pool, and byte keeps this one apart from the int tasks above.
        var numbers = Enumerable.Range(0, MaxPooled + 2).Select(static _ => OrvTask<byte>.Create(true)).ToList();
        numbers.ForEach(static task => task.SetResult(1));
        numbers.ForEach(static task => task.GetResult());
        Assert.Same(numbers[^1], OrvTask<byte>.Create(true));
        Assert.DoesNotContain(OrvTask<byte>.Create(true), numbers);
    }

    /// <summary>Each letter completes one task: s succeeds, f fails, c succeeds after the token was cancelled.</summary>
    [Theory]
    [InlineData("", false, 0, false, 0)]
    [InlineData("sss", true, 1, true, 3)]
    [InlineData("fss", true, 2, false, 3)]
    [InlineData("fff", false, 3, false, 3)]
    [InlineData("css", false, 1, false, 3)]
    public void WaitAnyAndWaitAllEndWhenDecided(
        string outcomes, bool anyResult, int tasksUntilAny, bool allResult, int tasksUntilAll)
    {
        // WaitAny ends at the first success or once all have failed: "fss" is decided after 2.
        // WaitAll waits for all three even when the first has failed. No tasks at all give false
        // at once.
        Assert.Equal((anyResult, tasksUntilAny), Run(OrvTaskHelper.WaitAny));
        Assert.Equal((allResult, tasksUntilAll), Run(OrvTaskHelper.WaitAll));

        (bool Result, int After) Run(Func<IReadOnlyList<OrvTask>, OrvCancellationToken?, OrvTask<bool>> combine)
        {
            var token = new OrvCancellationToken();
            var tasks = outcomes.Select(static _ => OrvTask.Create(true)).ToArray();
            (bool, int)? outcome = null;
            var completedCount = 0;
            StoreOutcome(combine(tasks, token)).Coroutine();
            foreach (var (task, outcomeKind) in tasks.Zip(outcomes))
            {
                // Counted before the task completes, because the outcome is stored inside
                // SetResult or SetException.
                completedCount++;
                if (outcomeKind == 'c')
                {
                    token.Cancel(false);
                }
                else if (outcomeKind == 'f')
                {
                    task.SetException(new InvalidOperationException());
                    // A failed task is final; SetResult would throw.
                    continue;
                }

                task.SetResult();
            }

            Assert.Equal(outcomes.Count(static kind => kind == 'f'), errors.Count);
            errors.Clear();
            // Value throws if the combined task has not ended by now.
            return outcome!.Value;

            // The count is read after the await, so it is the number of tasks completed when the
            // combined task ended.
            async OrvTask StoreOutcome(OrvTask<bool> waiting) => outcome = (await waiting, completedCount);
        }
    }

    [Fact]
    public void CancelledTokenRunsItsCallbacksOnce()
    {
        var silentToken = new OrvCancellationToken();
        silentToken.Add(() => calls.Add("silent"));
        // Cancelling with false skips the callbacks, and the later Cancel(true) does not make up
        // for it.
        silentToken.Cancel(false);
        silentToken.Cancel(true);

        var token = new OrvCancellationToken();
        Action callback = () => calls.Add("once");
        token.Add(callback);
        // Adding the same delegate again has no effect, which is why it is kept in a variable.
        token.Add(callback);
        token.Add(() => token.Remove(callback));
        // The exception goes to the handler and ends the run, so the callback added after it is
        // not called. The removal before it shows that callbacks may change the list while it is
        // being worked through.
        token.Add(static () => throw new InvalidOperationException("callback"));
        token.Add(() => calls.Add("never"));
        token.Cancel(true);

        Assert.Equal(["once"], calls);
        Assert.Equal("callback", Assert.Single(errors).Message);
        Assert.True(token.IsCancel());
        // A missing token counts as not cancelled.
        Assert.False(((OrvCancellationToken?)null).IsCancel());
        Assert.Throws<InvalidOperationException>(() => token.Add(callback));
    }
}
