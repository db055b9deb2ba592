/*
 * Stores a tweener's callbacks and runs them when its state changes. Each event has two delegate
 * fields, one for callbacks that stay and one for those that run once. The public methods pick a
 * field by reference and pass it to Add or Remove, which replace the delegate in it. Playback code
 * calls InvokeCallbacks with both fields of an event, and Call then runs the callbacks one by one.
 */
using FleetEngine;

namespace UITweening;

/// <summary>Callbacks of a tweener. One-time callbacks run before persistent ones.</summary>
public abstract partial class UITweener
{
    /// <summary>
    /// Persistent callbacks stay registered until they are removed, over any number of playbacks.
    /// </summary>
    private TweenCallback? persistent_onKill;
    private TweenCallback? persistent_onFinish;
    private TweenCallback? persistent_onStart;
    private TweenCallback? persistent_onUpdate;
    private TweenCallback? persistent_onPause;
    private TweenCallback? persistent_onResume;
    private TweenCallback? persistent_onHalfWay;
    /// <summary>
    /// One-time callbacks wait for their own event. One for the finish therefore survives KillTween
    /// and runs when a later playback finishes.
    /// </summary>
    private TweenCallback? nonPersistent_onKill;
    private TweenCallback? nonPersistent_onFinish;
    private TweenCallback? nonPersistent_onStart;
    private TweenCallback? nonPersistent_onUpdate;
    private TweenCallback? nonPersistent_onPause;
    private TweenCallback? nonPersistent_onResume;
    private TweenCallback? nonPersistent_onHalfWay;

    public delegate void TweenCallback();

    /// <summary>
    /// The conditional yields a reference to the chosen field, not its value, so that Add can store
    /// the new delegate there. The tweener is returned to allow chained calls.
    /// </summary>
    public UITweener AddOnKill(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onKill : ref nonPersistent_onKill, callback);

    public UITweener AddOnFinish(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onFinish : ref nonPersistent_onFinish, callback);

    public UITweener AddOnStart(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onStart : ref nonPersistent_onStart, callback);

    public UITweener AddOnUpdate(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onUpdate : ref nonPersistent_onUpdate, callback);

    public UITweener AddOnPause(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onPause : ref nonPersistent_onPause, callback);

    public UITweener AddOnResume(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onResume : ref nonPersistent_onResume, callback);

    public UITweener AddOnHalfWay(TweenCallback callback, bool isPersistent) =>
        Add(ref isPersistent ? ref persistent_onHalfWay : ref nonPersistent_onHalfWay, callback);

    /// <summary>
    /// The flag must be the same as when the callback was added, since only that one field is
    /// searched.
    /// </summary>
    public UITweener RemoveOnKill(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onKill : ref nonPersistent_onKill, callback);

    public UITweener RemoveOnFinish(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onFinish : ref nonPersistent_onFinish, callback);

    public UITweener RemoveOnStart(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onStart : ref nonPersistent_onStart, callback);

    public UITweener RemoveOnUpdate(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onUpdate : ref nonPersistent_onUpdate, callback);

    public UITweener RemoveOnPause(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onPause : ref nonPersistent_onPause, callback);

    public UITweener RemoveOnResume(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onResume : ref nonPersistent_onResume, callback);

    public UITweener RemoveOnHalfWay(TweenCallback callback, bool isPersistent) =>
        Remove(ref isPersistent ? ref persistent_onHalfWay : ref nonPersistent_onHalfWay, callback);

    /// <summary>Adds a callback unless it was already added.</summary>
    private UITweener Add(ref TweenCallback? callbacks, TweenCallback callback)
    {
        // Subtracting a delegate that isn't in the list leaves the list equal, which shows that
        // the callback is new. With A and B stored, subtracting A leaves B, so A isn't added
        // again. An empty field stays null and takes the callback. Only this field is checked, so
        // a callback that is both persistent and one-time runs twice per event.
        callbacks = callbacks - callback == callbacks ? callbacks + callback : callbacks;
        return this;
    }

    private UITweener Remove(ref TweenCallback? callbacks, TweenCallback callback)
    {
        // Removing an unknown callback changes nothing. The field becomes null when its last
        // callback is removed.
        callbacks -= callback;
        return this;
    }

    private void InvokeCallbacks(ref TweenCallback? oneTimeCallbacks, ref TweenCallback? persistentCallbacks)
    {
        if (oneTimeCallbacks is { } callback)
        {
            // Callbacks added from here on are called the next time.
            oneTimeCallbacks = null;
            // As the field is already empty, a callback that triggers the same event again doesn't
            // run the one-time callbacks a second time.
            Call(callback);
        }

        // The field is read only now, so a persistent callback added by a one-time callback still
        // runs for this event.
        if (persistentCallbacks is not null)
        {
            Call(persistentCallbacks);
        }
    }

    /// <summary>Calls all callbacks. An exception is logged, and the remaining callbacks still run.</summary>
    private void Call(TweenCallback callbacks)
    {
        // Delegates are immutable, so callbacks that add or remove others during this loop don't
        // affect it.
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback();
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, ToString());
            }
        }
    }
}
