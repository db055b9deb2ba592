namespace FleetEngine;

/// <summary>When particles are born.</summary>
public sealed class ParticleEmission
{
    public bool Enabled { get; set; } = true;

    /// <summary>Particles per second, over the cycle.</summary>
    public ValueRange RateOverTime { get; set; } = 10f;

    /// <summary>Particles for each unit that the emitter moves in the world.</summary>
    public ValueRange RateOverDistance { get; set; }

    public List<ParticleBurst> Bursts { get; set; } = [];
}

/// <summary>Many particles at once.</summary>
public sealed class ParticleBurst
{
    /// <summary>Seconds after the beginning of the cycle.</summary>
    public float Time { get; set; }

    public ValueRange Count { get; set; } = 30f;

    /// <summary>How often it comes in a cycle; 0 for as long as the cycle lasts.</summary>
    public int Cycles { get; set; } = 1;

    /// <summary>Seconds from one to the next.</summary>
    public float Interval { get; set; } = 0.01f;
}
