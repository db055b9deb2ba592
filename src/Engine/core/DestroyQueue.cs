namespace FleetEngine;

/// <summary>Queue of objects to be destroyed at the end of the frame or after a delay.</summary>
internal sealed class DestroyQueue
{
    private readonly List<EngineObject> doomed = [];
    private readonly List<(EngineObject Thing, double Due)> delayed = [];

    public void Bury(EngineObject thing, float delay)
    {
        if (delay > 0f)
        {
            delayed.Add((thing, Clock.Now + delay));
            return;
        }

        thing.Doom();
        doomed.Add(thing);
    }

    /// <summary>
    /// Called at the end of each frame. Objects destroyed by callbacks meanwhile are removed in the same call.
    /// </summary>
    public void Empty()
    {
        for (var i = delayed.Count - 1; i >= 0; i--)
        {
            if (delayed[i].Due <= Clock.Now)
            {
                var thing = delayed[i].Thing;
                delayed.RemoveAt(i);
                EngineObject.Destroy(thing);
            }
        }

        for (var i = 0; i < doomed.Count; i++)
        {
            if (!doomed[i].IsGone)
            {
                doomed[i].Perish();
            }
        }

        doomed.Clear();
    }
}
