namespace FleetEngine;

/// <summary>Runs all routines, oldest first, and code that awaits <see cref="Wait.NextFrame"/>.</summary>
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

    /// <summary>
    /// Called at the start of a frame. Code that awaited this frame will continue in <see cref="Run()"/>.
    /// </summary>
    public void BeginFrame() => (nextFrame, continuing) = (continuing, nextFrame);

    /// <summary>Runs all routines that are due, except those that wait for the end of the frame.</summary>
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

    /// <summary>
    /// Routines started during the loop are added to the list after it, and first run in the next call.
    /// </summary>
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
