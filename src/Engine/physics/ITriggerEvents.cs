namespace FleetEngine;

/// <summary>
/// Callbacks for overlaps of two colliders, at least one of which is a trigger and at least one has a body. Called on the
/// collider's object and on its body's object, once per other collider, after the physics step. Every enter is followed by
/// a leave, even if a collider was disabled or destroyed; the other collider may then no longer exist.
/// </summary>
public interface ITriggerEvents
{
    void OnTriggerEntered(Collider other)
    {
    }

    /// <summary>Called in every physics step after the first while the overlap lasts.</summary>
    void OnTriggerStays(Collider other)
    {
    }

    void OnTriggerLeft(Collider other)
    {
    }
}
