using System.Numerics;

namespace FleetClient;

/// <summary>What a ship has seen, and where that was when it looked.</summary>
/// <param name="Owner">What was seen.</param>
/// <param name="DisSqr">The square of the distance.</param>
/// <param name="Dir">The way there from the ship.</param>
public readonly record struct RadarScanInfo<T>(T Owner, float DisSqr, Vector3 Dir) where T : BaseEntity;
