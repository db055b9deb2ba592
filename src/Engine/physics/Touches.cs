/*
 * Turns the touches found in each physics step into enter, stay and leave callbacks. Note marks a
 * touch as seen, creating its record if needed; Report then calls the listeners and drops records
 * that weren't seen again. The dictionary finds a record by key and the list keeps the order, so
 * both must hold the same records. Dropped records are reused through the spare stacks.
 */
namespace FleetEngine;

/// <summary>Tracks contacts between physics steps, and calls the enter, stay and leave callbacks.</summary>
internal sealed class Touches
{
    private readonly Dictionary<(int Receiver, int Other, bool IsTrigger), Touch> known = [];
    private readonly List<Touch> touches = [];

    /// <summary>
    /// Unused records of trigger overlaps. Kept apart from those of contacts, because triggers never need memory for
    /// contact points.
    /// </summary>
    private readonly Stack<Touch> spareTriggers = [];
    private readonly Stack<Touch> spareContacts = [];
    private readonly List<ITriggerEvents> triggerListeners = [];
    private readonly List<ICollisionEvents> collisionListeners = [];

    /// <summary>
    /// Stays false after the last contact ends, until Report has made the leave callbacks.
    /// </summary>
    public bool IsEmpty => touches.Count == 0;

    /// <summary>Records that an object touches a collider in this step.</summary>
    public Collision Note(SceneObject receiver, Collider other, bool isTrigger)
    {
        // The key has a direction and includes the trigger flag, so a pair noted from both sides,
        // or as both trigger and contact, gets separate records.
        var key = (receiver.InstanceId, other.InstanceId, isTrigger);
        if (!known.TryGetValue(key, out var touch))
        {
            touch = (isTrigger ? spareTriggers : spareContacts).TryPop(out var spare) ? spare : new Touch();
            (touch.Receiver, touch.Collision.Other, touch.IsTrigger) = (receiver, other, isTrigger);
            known.Add(key, touch);
            touches.Add(touch);
        }

        touch.IsSeen = true;
        return touch.Collision;
    }

    /// <summary>Calls the callbacks, in the order in which the contacts began.</summary>
    public void Report()
    {
        // Callbacks run before the records are updated, because they depend on IsSeen and IsKnown
        // and receive the Collision that is cleared below. Note must not add a touch during this
        // loop, as that would invalidate the enumeration.
        foreach (var touch in touches)
        {
            if (touch.IsTrigger)
            {
                TellTriggerListeners(touch);
            }
            else
            {
                TellCollisionListeners(touch);
            }
        }

        // Kept records move forward in place, which preserves their order: if the second of three
        // has ended, the third moves to index 1 and one entry is cut off.
        var kept = 0;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.IsSeen)
            {
                (touch.IsKnown, touch.IsSeen) = (true, false);
                touch.Collision.Clear();
                touches[kept++] = touch;
            }
            else
            {
                Forget(touch);
            }
        }

        touches.RemoveRange(kept, touches.Count - kept);
    }

    private void Forget(Touch touch)
    {
        // The key is built from fields that are cleared next, so the removal has to come first.
        known.Remove((touch.Receiver.InstanceId, touch.Collision.Other.InstanceId, touch.IsTrigger));
        (touch.Receiver, touch.Collision.Other, touch.IsKnown) = (null!, null!, false);
        (touch.IsTrigger ? spareTriggers : spareContacts).Push(touch);
    }

    private void TellTriggerListeners(Touch touch)
    {
        var other = touch.Collision.Other;
        touch.Receiver.GetComponents(triggerListeners);
        foreach (var listener in triggerListeners)
        {
            try
            {
                // A touch seen in steps 1 and 2 but not in 3 gives entered, stays, left.
                if (!touch.IsSeen)
                {
                    listener.OnTriggerLeft(other);
                }
                else if (touch.IsKnown)
                {
                    listener.OnTriggerStays(other);
                }
                else
                {
                    listener.OnTriggerEntered(other);
                }
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, listener.ToString());
            }
        }

        triggerListeners.Clear();
    }

    private void TellCollisionListeners(Touch touch)
    {
        touch.Receiver.GetComponents(collisionListeners);
        foreach (var listener in collisionListeners)
        {
            // Errors are caught per listener, so the remaining ones are still called and Report
            // still gets to update its records.
            try
            {
                if (!touch.IsSeen)
                {
                    listener.OnCollisionLeft(touch.Collision);
                }
                else if (touch.IsKnown)
                {
                    listener.OnCollisionStays(touch.Collision);
                }
                else
                {
                    listener.OnCollisionEntered(touch.Collision);
                }
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, listener.ToString());
            }
        }

        collisionListeners.Clear();
    }
}
