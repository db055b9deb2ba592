using System.Numerics;

namespace FleetClient;

/// <summary>Object on a ship's radar, with its position at the time of the scan.</summary>
/// <param name="Owner">The object.</param>
/// <param name="DisSqr">Squared distance.</param>
/// <param name="Dir">Vector from the ship to the object.</param>
public readonly record struct RadarScanInfo<T>(T Owner, float DisSqr, Vector3 Dir) where T : BaseEntity;
