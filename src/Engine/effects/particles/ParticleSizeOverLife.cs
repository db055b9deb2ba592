namespace FleetEngine;

/// <summary>Multiplies a particle's initial size by a value that changes over its lifetime.</summary>
public sealed class ParticleSizeOverLife
{
    public bool Enabled { get; set; }

    /// <summary>Factor along x. Also along y and z if they have no values of their own.</summary>
    public ValueRange Size { get; set; } = 1f;

    public ValueRange? SizeY { get; set; }

    public ValueRange? SizeZ { get; set; }
}
