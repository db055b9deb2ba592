/*
 * Measures the battle framework without any game content, using small entity, event and timer
 * types declared at the end of the class. Run registers these types with the event system first,
 * because the framework finds systems, handlers and timers through that registration. The
 * measurements then share the global Game state, so each must leave it fit for the next, and
 * Game.Close ends them. The handlers, tasks and timers count their calls in callCount, which gives
 * them a minimal body.
 */
using FleetEngine;
using Orv;

namespace FleetClient.Bench;

/// <summary>
/// Battle framework: updates of many entities, events, async tasks, timers, and creating and disposing entities.
/// </summary>
public sealed class FrameworkBenchmark : IBenchmark
{
    private const int Entities = 10_000;
    private const int PooledEntities = 100_000;

    private static int callCount;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        Type[] typeArguments = [typeof(byte), typeof(sbyte), typeof(short), typeof(ushort), typeof(int), typeof(uint),
            typeof(long), typeof(ulong), typeof(float), typeof(double)];
        // Each type argument closes the generic handler into a type of its own, so ten handlers
        // for the same event come from one declaration.
        var handlers = typeArguments.Select(static typeArgument => typeof(TestEventHandler<>).MakeGenericType(typeArgument));
        Game.EventSystem.Add(
            [.. typeof(Game).Assembly.GetTypes(), typeof(CounterSystem), typeof(TickTimer), .. handlers]);

        MeasureFixedUpdate(table);
        table.MeasureAllocation("publishing an event to ten handlers", static () => Game.EventSystem.Publish(default(TestEvent)));
        table.MeasureAllocation("awaiting a finished task", static () => AwaitCompletedTask().Coroutine());
        MeasureTimers(table);
        MeasurePool(table);
        Game.Close();
    }

    private static void MeasureFixedUpdate(ResultTable table)
    {
        var counters = Enumerable.Range(0, Entities).Select(static _ => Game.Scene.AddChild<Counter>()).ToArray();
        // The baseline calls the same system on the same entities, so the ratio shows what the
        // framework adds around the call.
        IFixedUpdateSystem system = new CounterSystem();
        table.MeasureRatio("a logic step over 10,000 entities, against a bare loop", 3, static () =>
        {
            // One round covers 100 steps, or 1,000,000 entity updates, on both sides.
            for (var step = 0; step < 100; step++)
            {
                Game.FixedUpdate();
            }
        }, () =>
        {
            for (var step = 0; step < 100; step++)
            {
                foreach (var counter in counters)
                {
                    system.Run(counter);
                }
            }
        }, rounds: 200); // enough rounds for the JIT compiler to finish optimising
        table.MeasureAllocation("a logic step over 10,000 entities", Game.FixedUpdate);
        // Without this, the 10,000 counters would still be updated by the FixedUpdate calls in
        // MeasureTimers.
        Array.ForEach(counters, static counter => counter.Dispose());
    }

    private static void MeasureTimers(ResultTable table)
    {
        var timers = Game.Scene.AddComponent<TimerComponent>();
        Game.Scene.AddComponent<StateFrameComponent>();
        var frameTimers = Game.Scene.AddComponent<StateFrameTimerComponent>();
        var timeInfo = TimeInfo.Instance;
        timers.NewRepeatedTimer(100, TickTimer.Type, null);
        frameTimers.NewRepeatedTimer(1, TickTimer.Type, null);
        table.MeasureAllocation("running a timer", () =>
        {
            // Shifting the clock offset by the timer's interval of 100 makes it due in every call,
            // without real waiting. Update then serves this timer and FixedUpdate the one that
            // counts logic frames.
            timeInfo.ServerMinusClientTime += 100;
            Game.Update();
            Game.FixedUpdate();
        });
        table.MeasureAllocation("waiting a logic frame", () =>
        {
            // The task stops at its await, and the logic step that follows lets it finish, so no
            // waiting tasks pile up between calls.
            WaitFrame(frameTimers).Coroutine();
            Game.FixedUpdate();
        });
    }

    /// <summary>Entities can be looked up by two ids, so the baseline maintains two dictionaries.</summary>
    private static void MeasurePool(ResultTable table)
    {
        // The fast clock serves only this measurement; the system clock is put back at the end.
        TimeInfo.Source = new FastClock();
        var parent = Game.Scene.AddChild<Counter>();
        // This ring holds the latest 1,000 entities, so entity 1,000 replaces entity 0 in slot 0.
        var entities = new Entity?[1000];
        var (entitiesById, entitiesByInstanceId) = (new Dictionary<long, object>(), new Dictionary<long, object>());
        table.MeasureRatio("100,000 pooled entities created and disposed, against two bare maps", 10, CreateAndDispose, () =>
        {
            for (var i = 0; i < PooledEntities; i++)
            {
                // Removing the key from 1,000 steps earlier mirrors the ring of entities. For the
                // first 1,000 steps that key is negative and nothing is removed.
                entitiesById.Remove(i - entities.Length);
                entitiesByInstanceId.Remove(i - entities.Length);
                entitiesById.Add(i, parent);
                entitiesByInstanceId.Add(i, parent);
            }

            // The last 1,000 keys are still present here and would make Add throw on a duplicate
            // in the next round.
            entitiesById.Clear();
            entitiesByInstanceId.Clear();
        }, rounds: 60);
        table.MeasureAllocation("100,000 pooled entities created and disposed", CreateAndDispose, warmUpCount: 1);
        TimeInfo.Source = TimeProvider.System;

        void CreateAndDispose()
        {
            TimeInfo.Instance.FixedUpdate();
            for (var i = 0; i < PooledEntities; i++)
            {
                // Disposed entities are recycled once per pass through the ring, 100 times in a
                // run, so that later creations can reuse them.
                if (i % entities.Length == 0)
                {
                    ObjectPool.Instance.RecycleDisposed();
                }

                ref var slot = ref entities[i % entities.Length];
                // In a repeated run the slots still hold ids 99,000 to 99,999 from the run before,
                // and the first pass disposes them.
                slot?.Dispose();
                slot = parent.AddChildWithId<Counter>(i, isFromPool: true);
            }
        }
    }

    private static async OrvTask AwaitCompletedTask()
    {
        // The awaited task is already complete, so the method runs to its end without suspending.
        await CompleteImmediately();
        callCount++;
    }

    private static async OrvTask<int> CompleteImmediately()
    {
        await OrvTask.CompletedTask;
        return callCount;
    }

    private static async OrvTask WaitFrame(StateFrameTimerComponent frameTimers)
    {
        await frameTimers.WaitFrameAsync();
        callCount++;
    }

    private struct TestEvent;

    private sealed class Counter : Entity, IFixedUpdate
    {
        public int Count { get; set; }
    }

    private sealed class CounterSystem : FixedUpdateSystem<Counter>
    {
        protected override void FixedUpdate(Counter self) => self.Count++;
    }

    /// <summary>
    /// TLabel is not used in the body; it only makes the closed types distinct.
    /// </summary>
    private sealed class TestEventHandler<TLabel> : AEvent<TestEvent>
    {
        protected override void Run(TestEvent a) => callCount++;
    }

    /// <summary>
    /// The number in the attribute is the one passed to NewRepeatedTimer, and links a timer to this
    /// handler.
    /// </summary>
    [Timer(Type)]
    private sealed class TickTimer : ATimer<object>
    {
        public const int Type = 9000;

        protected override void Run(object? t) => callCount++;
    }
}
