using System.Numerics;

namespace FleetClient;

/// <summary>Object on a ship's radar, with its position at the time of the scan.</summary>
/// <param name="Owner">The object.</param>
/// <param name="DistanceSquared">Squared distance.</param>
/// <param name="Offset">Vector from the ship to the object.</param>
public readonly record struct RadarScanInfo<T>(T Owner, float DistanceSquared, Vector3 Offset) where T : BaseEntity;
