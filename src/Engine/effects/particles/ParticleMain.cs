namespace FleetEngine;

/// <summary>How long a particle system runs, and what its particles are at birth.</summary>
public sealed class ParticleMain
{
    /// <summary>Seconds of one cycle.</summary>
    public float Duration { get; set; } = 5f;

    public bool Loops { get; set; } = true;

    /// <summary>Whether it starts by itself each time its object is switched on.</summary>
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Seconds before the first cycle.</summary>
    public ValueRange StartDelay { get; set; }

    /// <summary>Seconds.</summary>
    public ValueRange Lifetime { get; set; } = 5f;

    /// <summary>Units per second, the way that the shape gives.</summary>
    public ValueRange Speed { get; set; } = 5f;

    /// <summary>Along x, and along the other axes unless they have their own.</summary>
    public ValueRange Size { get; set; } = 1f;

    public ValueRange? SizeY { get; set; }

    public ValueRange? SizeZ { get; set; }

    /// <summary>Radians: about the line of sight, or for meshes about an axis of each particle's own.</summary>
    public ValueRange Rotation { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>The share of <see cref="Physics.Gravity"/> that acts on the particles.</summary>
    public ValueRange Gravity { get; set; }

    /// <summary>Whether particles stay where they are when the emitter moves on.</summary>
    public bool InWorldSpace { get; set; }

    /// <summary>While there are so many, no more are born.</summary>
    public int MaximumCount { get; set; } = 1000;
}
