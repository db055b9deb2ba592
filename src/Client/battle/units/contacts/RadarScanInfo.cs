using System.Numerics;

namespace FleetClient;

/// <summary>Something that a ship's radar has seen, and where it was then.</summary>
public sealed class RadarScanInfo<T>(T owner, float disSqr, Vector3 dir) where T : BaseEntity
{
    /// <summary>What was seen; none when the entry is no longer used.</summary>
    public T? Owner { get; private set; } = owner;

    /// <summary>The square of the distance.</summary>
    public float DisSqr { get; private set; } = disSqr;

    /// <summary>The way there from the ship.</summary>
    public Vector3 Dir { get; private set; } = dir;

    public void Destory() => (Owner, DisSqr, Dir) = (null, 0, default);

    public RadarScanInfo<T> Clone() => new(Owner!, DisSqr, Dir);
}
