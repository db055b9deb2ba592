namespace FleetEngine;

/// <summary>Multiplies the size that a particle was born with.</summary>
public sealed class ParticleSizeOverLife
{
    public bool Enabled { get; set; }

    /// <summary>Along x, and along the other axes unless they have their own.</summary>
    public ValueRange Size { get; set; } = 1f;

    public ValueRange? SizeY { get; set; }

    public ValueRange? SizeZ { get; set; }
}
