namespace FleetEngine;

/// <summary>Rate at which particles are created.</summary>
public sealed class ParticleEmission
{
    public bool Enabled { get; set; } = true;

    /// <summary>Particles per second. Curves run over one cycle.</summary>
    public ValueRange RateOverTime { get; set; } = 10f;

    /// <summary>Particles per unit that the emitter moves in the world.</summary>
    public ValueRange RateOverDistance { get; set; }

    public List<ParticleBurst> Bursts { get; set; } = [];
}

/// <summary>Creates many particles at once.</summary>
public sealed class ParticleBurst
{
    /// <summary>Time of the burst, in seconds from the start of the cycle.</summary>
    public float Time { get; set; }

    public ValueRange Count { get; set; } = 30f;

    /// <summary>Number of times that the burst occurs in a cycle. 0 repeats it until the cycle ends.</summary>
    public int Cycles { get; set; } = 1;

    /// <summary>Seconds between the repetitions of the burst.</summary>
    public float Interval { get; set; } = 0.01f;
}
