namespace FleetEngine;

/// <summary>How a force that is applied to a body is interpreted.</summary>
public enum ForceMode
{
    /// <summary>Force over one physics step; depends on the mass.</summary>
    Force,

    /// <summary>Acceleration over one physics step, independent of the mass.</summary>
    Acceleration,

    /// <summary>Instant change of momentum; depends on the mass.</summary>
    Impulse,

    /// <summary>Instant change of velocity, independent of the mass.</summary>
    VelocityChange,
}
