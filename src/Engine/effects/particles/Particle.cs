using System.Numerics;

namespace FleetEngine;

/// <summary>One particle. Its values are in world or local space, see <see cref="ParticleMain.InWorldSpace"/>.</summary>
internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Initial size along the three axes.</summary>
    public Vector3 Size;
    public Color32 Color;

    /// <summary>Current angle in radians.</summary>
    public float Rotation;
    public float Age;
    public float Lifetime;

    /// <summary>Source of the particle's random values, see <see cref="GetRandom"/>.</summary>
    public uint Seed;

    /// <summary>Age as a fraction of the lifetime, from 0 to 1.</summary>
    public readonly float Life => Age / Lifetime;

    /// <summary>Random number from 0 to 1, constant for each combination of particle and purpose.</summary>
    public readonly float GetRandom(RandomPurpose purpose)
    {
        var hash = Seed ^ (uint)purpose * 0x9E3779B9u;
        hash = (hash ^ hash >> 16) * 0x85EBCA6Bu;
        hash = (hash ^ hash >> 13) * 0xC2B2AE35u;
        return (hash ^ hash >> 16) * (1f / uint.MaxValue);
    }
}

/// <summary>Purposes of random numbers. Separate ones keep, for example, size and rotation independent.</summary>
internal enum RandomPurpose : uint
{
    Color,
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
