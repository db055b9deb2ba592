/*
 * Measures what the event bus and the timers allocate. Both managers are shared instances, so Run
 * brackets their use with Init and Destroy. The timers advance only when the engine runs a frame,
 * because their Update is added to it as a system.
 */
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Time and allocations of the client's event bus and timers after a warm-up.</summary>
public sealed class ServicesBenchmark : IBenchmark
{
    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var total = 0;
        EventManager.Instance.Init();
        for (var i = 0; i < 10; i++)
        {
            // All listeners add to the same captured variable: raising the event with 2 adds 20.
            EventManager.Instance.AddListener<int, bool>(1, (value, _) => total += value);
        }

        table.MeasureAllocation("raising an event with ten listeners", () => EventManager.Instance.TriggerEvent(1, 2, true));

        TimerManager.Instance.Init();
        for (var i = 0; i < 1_000; i++)
        {
            new TimerWraper().StartForeverTimer(false, "", 0.01f, _ => total++);
        }

        engine.AddSystem(FramePhase.Update, TimerManager.Instance.Update);
        table.MeasureAllocation("a frame with the calls of 1,000 timers", () => engine.RunFrames(1));
        TimerManager.Instance.Destroy();
        EventManager.Instance.Destroy();
    }
}
