using System.Numerics;

namespace FleetEngine;

/// <summary>One particle. Places and ways are the world's or the emitter's, as its system says.</summary>
internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>At birth, along the three axes.</summary>
    public Vector3 Size;
    public Color32 Color;

    /// <summary>Radians.</summary>
    public float Rotation;
    public float Age;
    public float Lifetime;

    /// <summary>All of the particle's later draws come from this number.</summary>
    public uint Seed;

    /// <summary>0 at birth, 1 at the end.</summary>
    public readonly float Life => Age / Lifetime;

    /// <summary>A number from 0 to 1 that the particle keeps for each purpose.</summary>
    public readonly float Draw(ParticleDraw purpose)
    {
        var mixed = Seed ^ (uint)purpose * 0x9E3779B9u;
        mixed = (mixed ^ mixed >> 16) * 0x85EBCA6Bu;
        mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35u;
        return (mixed ^ mixed >> 16) * (1f / uint.MaxValue);
    }
}

/// <summary>What a particle draws numbers for, so that one draw does not decide another.</summary>
internal enum ParticleDraw : uint
{
    Look,
    Size,
    Spin,
    SpinBySpeed,
    Gravity,
    Noise,
    Dampen,
    Bounce,
    Mesh,
    AxisX,
    AxisY,
}
