namespace FleetEngine;

/// <summary>Runs all routines, oldest first, and code that awaits <see cref="Wait.NextFrame"/>.</summary>
internal sealed class RoutineRunner
{
    private List<Routine> routines = [];
    private List<Routine> runningRoutines = [];
    private List<Action> nextFrameContinuations = [];
    private List<Action> currentContinuations = [];

    public void Start(Routine routine)
    {
        routine.Resume();
        if (routine.IsRunning)
        {
            routines.Add(routine);
        }
    }

    public void ContinueNextFrame(Action continuation) => nextFrameContinuations.Add(continuation);

    /// <summary>
    /// Called at the start of a frame. Code that awaited this frame will continue in <see cref="RunRoutines()"/>.
    /// </summary>
    public void BeginFrame() => (nextFrameContinuations, currentContinuations) = (currentContinuations, nextFrameContinuations);

    /// <summary>Runs all routines that are due, except those that wait for the end of the frame.</summary>
    public void RunRoutines()
    {
        foreach (var continuation in currentContinuations)
        {
            EngineHost.RunAndLogErrors(continuation);
        }

        currentContinuations.Clear();
        RunRoutines(atEndOfFrame: false);
    }

    public void RunEndOfFrame() => RunRoutines(atEndOfFrame: true);

    /// <summary>
    /// Routines started during the loop are added to the list after it, and first run in the next call.
    /// </summary>
    private void RunRoutines(bool atEndOfFrame)
    {
        (routines, runningRoutines) = (runningRoutines, routines);
        var firstNewIndex = routines.Count;
        foreach (var routine in runningRoutines)
        {
            if (routine.IsRunning && routine.IsDue && routine.WaitsForEndOfFrame == atEndOfFrame)
            {
                routine.Resume();
            }
        }

        runningRoutines.RemoveAll(static routine => !routine.IsRunning);
        for (var i = firstNewIndex; i < routines.Count; i++)
        {
            runningRoutines.Add(routines[i]);
        }

        routines.Clear();
        (routines, runningRoutines) = (runningRoutines, routines);
    }
}
