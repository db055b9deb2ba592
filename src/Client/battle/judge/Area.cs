using System.Numerics;

namespace FleetClient;

/// <summary>Spherical target area for ships. Positions exactly on the border are outside.</summary>
internal readonly record struct Area(Vector3 Center, float Radius)
{
    /// <summary>Creates an area from mission parameters.</summary>
    /// <param name="parameters">Centre coordinates, then the radius. Missing numbers count as 0.</param>
    /// <param name="scale">Factor for the radius: 0.5 if the numbers contain the diameter instead.</param>
    public static Area Read(ReadOnlySpan<int> parameters, float scale = 1f) =>
        new(new Vector3(GetParameter(parameters, 0), GetParameter(parameters, 1), GetParameter(parameters, 2)),
            GetParameter(parameters, 3) * scale);

    public bool Contains(Spaceship ship) =>
        !ship.IsDestroy && Vector3.DistanceSquared(ship.Position, Center) < Radius * Radius;

    private static int GetParameter(ReadOnlySpan<int> parameters, int index) => index < parameters.Length ? parameters[index] : 0;
}
