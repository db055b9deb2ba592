using Orv;

namespace FleetClient.Tests.Framework;

/// <summary><see cref="OrvTask"/>: continuations, exceptions, pooling and combined tasks.</summary>
public sealed class TaskTests : System.IDisposable
{
    private readonly List<string> heard = [];
    private readonly List<Exception> faults = [];

    public TaskTests() => OrvTask.ExceptionHandler = faults.Add;

    public void Dispose() => OrvTask.ExceptionHandler = null;

    [Fact]
    public void TaskContinuationRunsInsideSetResult()
    {
        var task = OrvTask<int>.Create(true);
        Chain().Coroutine();
        heard.Add("waits");
        task.SetResult(7);
        heard.Add("after SetResult");

        Assert.Equal(["waits", "got 7", "outer 8", "after SetResult"], heard);

        async OrvTask<int> Inner()
        {
            var value = await task;
            heard.Add($"got {value}");
            return value + 1;
        }

        async OrvTask Chain() => heard.Add($"outer {await Inner()}");
    }

    [Fact]
    public void TaskCompletesOnceAndResumesItsLastAwaiter()
    {
        var task = OrvTask.Create(true);
        Assert.Throws<NotSupportedException>(task.GetResult);
        task.OnCompleted(() => heard.Add("first"));
        task.OnCompleted(() => heard.Add("second"));
        task.SetResult();

        var error = Assert.Throws<InvalidOperationException>(() => task.SetException(new Exception("late")));

        Assert.Equal("TaskT_TransitionToFinal_AlreadyCompleted", error.Message);
        Assert.Equal(["second"], heard);
    }

    [Fact]
    public void TaskExceptionReachesTheHandlerOnce()
    {
        var start = OrvTask.Create(true);
        Outer().Coroutine();
        start.SetResult();

        Assert.Equal("broken", Assert.Single(faults).Message);
        Assert.Contains(nameof(Inner), faults[0].StackTrace);

        async OrvTask Inner()
        {
            await start;
            throw new InvalidOperationException("broken");
        }

        async OrvTask Outer() => await Inner();
    }

    [Fact]
    public void AsyncMethodCanBeCalledAgainInItsContinuation()
    {
        var gates = new Queue<OrvTask<int>>();
        Count().Coroutine();
        for (var i = 1; i <= 50; i++)
        {
            gates.Dequeue().SetResult(i);
        }

        Assert.Equal(Enumerable.Range(1, 50).Select(i => $"{i} {i * 2}"), heard);

        async OrvTask<int> Twice()
        {
            var gate = OrvTask<int>.Create(true);
            gates.Enqueue(gate);
            var value = await gate;
            return value * 2;
        }

        async OrvTask Count()
        {
            for (var i = 1; i <= 50; i++)
            {
                heard.Add($"{i} {await Twice()}");
            }
        }
    }

    /// <summary>
    /// The pool of tasks without a result stops growing at its limit; the pool of tasks with a result is cleared there.
    /// </summary>
    [Fact]
    public void CompletedTasksArePooledUpToALimit()
    {
        const int Most = 1000;
        var plain = Enumerable.Range(0, 3 * Most).Select(static _ => OrvTask.Create(true)).ToList();
        plain.ForEach(static task => task.SetResult());
        plain.ForEach(static task => task.GetResult());
        var again = Enumerable.Range(0, 3 * Most).Select(static _ => OrvTask.Create(true)).ToHashSet();
        Assert.Equal(Most + 1, plain.Count(again.Contains));

        var numbers = Enumerable.Range(0, Most + 2).Select(static _ => OrvTask<byte>.Create(true)).ToList();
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
    public void WaitAnyAndWaitAllEndWhenDecided(string ends, bool any, int anyAfter, bool all, int allAfter)
    {
        Assert.Equal((any, anyAfter), Run(OrvTaskHelper.WaitAny));
        Assert.Equal((all, allAfter), Run(OrvTaskHelper.WaitAll));

        (bool Result, int After) Run(Func<IReadOnlyList<OrvTask>, OrvCancellationToken?, OrvTask<bool>> combine)
        {
            var token = new OrvCancellationToken();
            var tasks = ends.Select(static _ => OrvTask.Create(true)).ToArray();
            (bool, int)? outcome = null;
            var ended = 0;
            Await(combine(tasks, token)).Coroutine();
            foreach (var (task, end) in tasks.Zip(ends))
            {
                ended++;
                if (end == 'c')
                {
                    token.Cancel(false);
                }
                else if (end == 'f')
                {
                    task.SetException(new InvalidOperationException());
                    continue;
                }

                task.SetResult();
            }

            Assert.Equal(ends.Count(static end => end == 'f'), faults.Count);
            faults.Clear();
            return outcome!.Value;

            async OrvTask Await(OrvTask<bool> waiting) => outcome = (await waiting, ended);
        }
    }

    [Fact]
    public void CancelledTokenRunsItsCallbacksOnce()
    {
        var silent = new OrvCancellationToken();
        silent.Add(() => heard.Add("silent"));
        silent.Cancel(false);
        silent.Cancel(true);

        var token = new OrvCancellationToken();
        Action twice = () => heard.Add("once");
        token.Add(twice);
        token.Add(twice);
        token.Add(() => token.Remove(twice));
        token.Add(static () => throw new InvalidOperationException("callback"));
        token.Add(() => heard.Add("never"));
        token.Cancel(true);

        Assert.Equal(["once"], heard);
        Assert.Equal("callback", Assert.Single(faults).Message);
        Assert.True(token.IsCancel());
        Assert.False(((OrvCancellationToken?)null).IsCancel());
        Assert.Throws<InvalidOperationException>(() => token.Add(twice));
    }
}
