namespace FleetEngine;

/// <summary>General settings of a particle system, and initial values of its particles.</summary>
public sealed class ParticleMain
{
    /// <summary>Duration of one cycle in seconds.</summary>
    public float Duration { get; set; } = 5f;

    public bool Loops { get; set; } = true;

    /// <summary>True to start whenever the component is enabled.</summary>
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Seconds before the first cycle.</summary>
    public ValueRange StartDelay { get; set; }

    /// <summary>Seconds.</summary>
    public ValueRange Lifetime { get; set; } = 5f;

    /// <summary>Units per second, in the direction that <see cref="ParticleShape"/> chooses.</summary>
    public ValueRange Speed { get; set; } = 5f;

    /// <summary>Size along x. Also along y and z if they have no values of their own.</summary>
    public ValueRange Size { get; set; } = 1f;

    public ValueRange? SizeY { get; set; }

    public ValueRange? SizeZ { get; set; }

    /// <summary>Initial rotation in radians, about the viewing direction. Meshes rotate about a random axis.</summary>
    public ValueRange Rotation { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Factor for <see cref="Physics.Gravity"/>.</summary>
    public ValueRange Gravity { get; set; }

    /// <summary>True if particles keep their world position when the emitter moves on.</summary>
    public bool InWorldSpace { get; set; }

    /// <summary>No more particles are created while this number exists.</summary>
    public int MaximumCount { get; set; } = 1000;
}
