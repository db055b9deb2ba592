using FleetEngine;
using Orv;

namespace FleetClient.Bench;

/// <summary>
/// Battle framework: updates of many entities, events, async tasks, timers, and creating and disposing entities.
/// </summary>
public sealed class FrameworkBenchmark : IBenchmark
{
    private const int Entities = 10_000;
    private const int Pooled = 100_000;

    private static int calls;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        Type[] labels = [typeof(byte), typeof(sbyte), typeof(short), typeof(ushort), typeof(int), typeof(uint),
            typeof(long), typeof(ulong), typeof(float), typeof(double)];
        var handlers = labels.Select(static label => typeof(NoteHandler<>).MakeGenericType(label));
        Game.EventSystem.Add(
            [.. typeof(Game).Assembly.GetTypes(), typeof(CounterSystem), typeof(TickTimer), .. handlers]);

        MeasureStep(table);
        table.Allocation("publishing an event to ten handlers", static () => Game.EventSystem.Publish(default(Note)));
        table.Allocation("awaiting a finished task", static () => AwaitFinished().Coroutine());
        MeasureTimers(table);
        MeasurePool(table);
        Game.Close();
    }

    private static void MeasureStep(ResultTable table)
    {
        var counters = Enumerable.Range(0, Entities).Select(static _ => Game.Scene.AddChild<Counter>()).ToArray();
        IFixedUpdateSystem system = new CounterSystem();
        table.Ratio("a logic step over 10,000 entities, against a bare loop", 3, static () =>
        {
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
        table.Allocation("a logic step over 10,000 entities", Game.FixedUpdate);
        Array.ForEach(counters, static counter => counter.Dispose());
    }

    private static void MeasureTimers(ResultTable table)
    {
        var timers = Game.Scene.AddComponent<TimerComponent>();
        Game.Scene.AddComponent<StateFrameComponent>();
        var frames = Game.Scene.AddComponent<StateFrameTimerComponent>();
        var time = TimeInfo.Instance;
        timers.NewRepeatedTimer(100, TickTimer.Type, null);
        frames.NewRepeatedTimer(1, TickTimer.Type, null);
        table.Allocation("running a timer", () =>
        {
            time.ServerMinusClientTime += 100;
            Game.Update();
            Game.FixedUpdate();
        });
        table.Allocation("waiting a logic frame", () =>
        {
            WaitFrame(frames).Coroutine();
            Game.FixedUpdate();
        });
    }

    /// <summary>Entities can be looked up by two ids, so the baseline maintains two dictionaries.</summary>
    private static void MeasurePool(ResultTable table)
    {
        TimeInfo.Source = new FastClock();
        var parent = Game.Scene.AddChild<Counter>();
        var living = new Entity?[1000];
        var (byId, byInstance) = (new Dictionary<long, object>(), new Dictionary<long, object>());
        table.Ratio("100,000 pooled entities created and disposed, against two bare maps", 10, ComeAndGo, () =>
        {
            for (var i = 0; i < Pooled; i++)
            {
                byId.Remove(i - living.Length);
                byInstance.Remove(i - living.Length);
                byId.Add(i, parent);
                byInstance.Add(i, parent);
            }

            byId.Clear();
            byInstance.Clear();
        }, rounds: 60);
        table.Allocation("100,000 pooled entities created and disposed", ComeAndGo, warmUps: 1);
        TimeInfo.Source = TimeProvider.System;

        void ComeAndGo()
        {
            TimeInfo.Instance.FixedUpdate();
            for (var i = 0; i < Pooled; i++)
            {
                if (i % living.Length == 0)
                {
                    ObjectPool.Instance.RecycleDisposed();
                }

                ref var place = ref living[i % living.Length];
                place?.Dispose();
                place = parent.AddChildWithId<Counter>(i, isFromPool: true);
            }
        }
    }

    private static async OrvTask AwaitFinished()
    {
        await Finished();
        calls++;
    }

    private static async OrvTask<int> Finished()
    {
        await OrvTask.CompletedTask;
        return calls;
    }

    private static async OrvTask WaitFrame(StateFrameTimerComponent frames)
    {
        await frames.WaitFrameAsync();
        calls++;
    }

    private struct Note;

    private sealed class Counter : Entity, IFixedUpdate
    {
        public int Count { get; set; }
    }

    private sealed class CounterSystem : FixedUpdateSystem<Counter>
    {
        protected override void FixedUpdate(Counter self) => self.Count++;
    }

    private sealed class NoteHandler<TLabel> : AEvent<Note>
    {
        protected override void Run(Note a) => calls++;
    }

    [Timer(Type)]
    private sealed class TickTimer : ATimer<object>
    {
        public const int Type = 9000;

        protected override void Run(object? t) => calls++;
    }
}
