namespace FleetEngine;

/// <summary>What a force given to a body means.</summary>
public enum ForceMode
{
    /// <summary>Acts during one physics step; heavy bodies follow less.</summary>
    Force,

    /// <summary>Acts during one physics step, whatever the mass.</summary>
    Acceleration,

    /// <summary>A push at once; heavy bodies follow less.</summary>
    Impulse,

    /// <summary>A change of velocity at once, whatever the mass.</summary>
    VelocityChange,
}
