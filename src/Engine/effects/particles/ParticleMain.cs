namespace FleetEngine;

/// <summary>General settings of a particle system, and initial values of its particles.</summary>
public sealed class ParticleMain
{
    /// <summary>Duration of one cycle in seconds.</summary>
    public float Duration { get; set; } = 5f;

    public bool Loops { get; set; } = true;

    /// <summary>True to start whenever the component is enabled.</summary>
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Seconds to wait before the first cycle.</summary>
    public ValueRange StartDelay { get; set; }

    /// <summary>Seconds that a particle exists.</summary>
    public ValueRange Lifetime { get; set; } = 5f;

    /// <summary>Initial speed in units per second, in the direction that <see cref="ParticleShape"/> chooses.</summary>
    public ValueRange Speed { get; set; } = 5f;

    /// <summary>Initial size along x. Also along y and z if they have no values of their own.</summary>
    public ValueRange Size { get; set; } = 1f;

    public ValueRange? SizeY { get; set; }

    public ValueRange? SizeZ { get; set; }

    /// <summary>Initial rotation in radians, about the viewing direction. Meshes rotate about a random axis.</summary>
    public ValueRange Rotation { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>How strongly particles fall: factor for <see cref="Physics.Gravity"/>. 0 for no gravity.</summary>
    public ValueRange Gravity { get; set; }

    /// <summary>True if particles keep their world position when the emitter moves on.</summary>
    public bool InWorldSpace { get; set; }

    /// <summary>
    /// True to ignore <see cref="Clock.EffectScale"/>. For effects of the user interface, which continue while a game has
    /// paused its scene.
    /// </summary>
    public bool IgnoresEffectScale { get; set; }

    /// <summary>Maximum number of particles at a time. No more are created until some have disappeared.</summary>
    public int MaxParticles { get; set; } = 1000;
}
