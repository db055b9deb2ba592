namespace FleetEngine;

/// <summary>Queue of objects to be destroyed at the end of the frame or after a delay.</summary>
internal sealed class DestroyQueue
{
    private readonly List<EngineObject> pendingObjects = [];
    private readonly List<(EngineObject Thing, double Due)> delayedObjects = [];

    public void Enqueue(EngineObject target, float delay)
    {
        if (delay > 0f)
        {
            delayedObjects.Add((target, Clock.Now + delay));
            return;
        }

        target.MarkDestroyed();
        pendingObjects.Add(target);
    }

    /// <summary>
    /// Called at the end of each frame. Objects destroyed by callbacks meanwhile are removed in the same call.
    /// </summary>
    public void Flush()
    {
        for (var i = delayedObjects.Count - 1; i >= 0; i--)
        {
            if (delayedObjects[i].Due <= Clock.Now)
            {
                var target = delayedObjects[i].Thing;
                delayedObjects.RemoveAt(i);
                EngineObject.Destroy(target);
            }
        }

        for (var i = 0; i < pendingObjects.Count; i++)
        {
            if (!pendingObjects[i].IsDestroyed)
            {
                pendingObjects[i].FinishDestroy();
            }
        }

        pendingObjects.Clear();
    }
}
