namespace FleetEngine;

/// <summary>Ongoing contact or trigger overlap between an object and another collider.</summary>
internal sealed class TrackedContact
{
    public SceneObject Receiver { get; set; } = null!;

    public bool IsTrigger { get; set; }

    /// <summary>The other collider, with the contact points. Triggers use it only for the collider.</summary>
    public Collision Collision { get; } = new();

    /// <summary>True once the enter callback has been called.</summary>
    public bool HasEntered { get; set; }

    /// <summary>True if the contact was found in the current step.</summary>
    public bool IsCurrent { get; set; }
}
