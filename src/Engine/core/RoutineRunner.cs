namespace FleetEngine;

/// <summary>Runs all routines, oldest first, and the code that awaits the next frame.</summary>
internal sealed class RoutineRunner
{
    private List<Routine> routines = [];
    private List<Routine> running = [];
    private List<Action> nextFrame = [];
    private List<Action> continuing = [];

    public void Start(Routine routine)
    {
        routine.Resume();
        if (routine.IsRunning)
        {
            routines.Add(routine);
        }
    }

    public void ContinueNextFrame(Action continuation) => nextFrame.Add(continuation);

    /// <summary>Called at a frame's start: what awaited it is due among its routines.</summary>
    public void BeginFrame() => (nextFrame, continuing) = (continuing, nextFrame);

    /// <summary>The frame's pass over everything that waits for something else than the end of the frame.</summary>
    public void Run()
    {
        foreach (var continuation in continuing)
        {
            EngineHost.Guard(continuation);
        }

        continuing.Clear();
        Run(atEndOfFrame: false);
    }

    public void RunEndOfFrame() => Run(atEndOfFrame: true);

    /// <summary>Routines started meanwhile join the list behind the pass and are first asked in the next one.</summary>
    private void Run(bool atEndOfFrame)
    {
        (routines, running) = (running, routines);
        var started = routines.Count;
        foreach (var routine in running)
        {
            if (routine.IsRunning && routine.IsDue && routine.WaitsForEndOfFrame == atEndOfFrame)
            {
                routine.Resume();
            }
        }

        running.RemoveAll(static routine => !routine.IsRunning);
        for (var i = started; i < routines.Count; i++)
        {
            running.Add(routines[i]);
        }

        routines.Clear();
        (routines, running) = (running, routines);
    }
}
