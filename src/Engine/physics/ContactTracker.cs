/*
 * Remembers which objects touch which colliders from one physics step to the next and turns the
 * differences into callbacks. During a step, RecordContact marks a pair's record as current and
 * hands out its collision to be filled with contact points. RaiseEvents must run once after all
 * pairs are recorded: a new record is entered, one seen again stays, and one not recorded in this
 * step leaves and is recycled. The dictionary and the list hold the same records; the first finds
 * a pair, the second keeps the order in which contacts began.
 */
namespace FleetEngine;

/// <summary>Tracks contacts between physics steps, and calls the enter, stay and leave callbacks.</summary>
internal sealed class ContactTracker
{
    /// <summary>
    /// The flag is part of the key, so a trigger overlap and a solid contact of the same two have
    /// separate records, each with its own enter and leave.
    /// </summary>
    private readonly Dictionary<(int Receiver, int Other, bool IsTrigger), TrackedContact> contactsByPair = [];
    private readonly List<TrackedContact> contacts = [];

    /// <summary>
    /// Unused records of trigger overlaps. Kept apart from those of contacts, because triggers never need memory for
    /// contact points.
    /// </summary>
    private readonly Stack<TrackedContact> unusedTriggers = [];
    private readonly Stack<TrackedContact> unusedContacts = [];
    private readonly List<ITriggerEvents> triggerListeners = [];
    private readonly List<ICollisionEvents> collisionListeners = [];

    public bool IsEmpty => contacts.Count == 0;

    /// <summary>Records that an object touches a collider in this step.</summary>
    public Collision RecordContact(SceneObject receiver, Collider other, bool isTrigger)
    {
        var key = (receiver.InstanceId, other.InstanceId, isTrigger);
        if (!contactsByPair.TryGetValue(key, out var contact))
        {
            // Release has reset HasEntered in a reused record, so it starts with an enter callback
            // like a new one.
            contact = (isTrigger ? unusedTriggers : unusedContacts).TryPop(out var unused) ? unused : new TrackedContact();
            (contact.Receiver, contact.Collision.Other, contact.IsTrigger) = (receiver, other, isTrigger);
            contactsByPair.Add(key, contact);
            contacts.Add(contact);
        }

        contact.IsCurrent = true;
        // Recording the same key again in a step returns the same collision. A body with two
        // colliders that touch the same other collider thus gets one callback with the points of
        // both.
        return contact.Collision;
    }

    /// <summary>Calls the callbacks, in the order in which the contacts began.</summary>
    public void RaiseEvents()
    {
        foreach (var contact in contacts)
        {
            if (contact.IsTrigger)
            {
                NotifyTriggerListeners(contact);
            }
            else
            {
                NotifyCollisionListeners(contact);
            }
        }

        // Compacts the list in place once all callbacks are done, which keeps the order. If B of
        // A, B, C has ended, A stays at 0, C moves to 1, and the tail from 2 on is cut off.
        var count = 0;
        for (var i = 0; i < contacts.Count; i++)
        {
            var contact = contacts[i];
            if (contact.IsCurrent)
            {
                (contact.HasEntered, contact.IsCurrent) = (true, false);
                contact.Collision.Clear();
                contacts[count++] = contact;
            }
            else
            {
                Release(contact);
            }
        }

        contacts.RemoveRange(count, contacts.Count - count);
    }

    private void Release(TrackedContact contact)
    {
        // The key is built from the record's own fields, so this must come before they are reset.
        contactsByPair.Remove((contact.Receiver.InstanceId, contact.Collision.Other.InstanceId, contact.IsTrigger));
        (contact.Receiver, contact.Collision.Other, contact.HasEntered) = (null!, null!, false);
        (contact.IsTrigger ? unusedTriggers : unusedContacts).Push(contact);
    }

    private void NotifyTriggerListeners(TrackedContact contact)
    {
        var other = contact.Collision.Other;
        contact.Receiver.GetComponents(triggerListeners);
        foreach (var listener in triggerListeners)
        {
            // Caught for each listener, so that one that throws keeps neither the other listeners
            // nor the clean-up in RaiseEvents from running.
            try
            {
                if (!contact.IsCurrent)
                {
                    listener.OnTriggerLeft(other);
                }
                else if (contact.HasEntered)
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

    private void NotifyCollisionListeners(TrackedContact contact)
    {
        contact.Receiver.GetComponents(collisionListeners);
        foreach (var listener in collisionListeners)
        {
            try
            {
                if (!contact.IsCurrent)
                {
                    listener.OnCollisionLeft(contact.Collision);
                }
                else if (contact.HasEntered)
                {
                    listener.OnCollisionStays(contact.Collision);
                }
                else
                {
                    listener.OnCollisionEntered(contact.Collision);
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
