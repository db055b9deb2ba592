namespace FleetEngine;

/// <summary>
/// Told when colliders touch of which at least one is a trigger, and at least one belongs to a body. Both objects hear
/// of it: the one with the collider and, where that is another, the one with its body. Called once for each other
/// collider, after the physics step. A touch that began also ends, even when one of the two is switched off or
/// destroyed; then the other collider may be gone.
/// </summary>
public interface ITriggerEvents
{
    void OnTriggerEntered(Collider other)
    {
    }

    /// <summary>Every physics step from the second one on.</summary>
    void OnTriggerStays(Collider other)
    {
    }

    void OnTriggerLeft(Collider other)
    {
    }
}
