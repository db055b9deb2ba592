using System.Numerics;

namespace FleetClient;

/// <summary>Spherical target area for ships. Positions exactly on the border are outside.</summary>
internal readonly record struct Area(Vector3 Middle, float Radius)
{
    /// <summary>Creates an area from mission parameters.</summary>
    /// <param name="numbers">Centre coordinates, then the radius. Missing numbers count as 0.</param>
    /// <param name="scale">Factor for the radius: 0.5 if the numbers contain the diameter instead.</param>
    public static Area Read(ReadOnlySpan<int> numbers, float scale = 1f) =>
        new(new Vector3(At(numbers, 0), At(numbers, 1), At(numbers, 2)), At(numbers, 3) * scale);

    public bool Holds(Spaceship ship) =>
        !ship.IsDestroy && Vector3.DistanceSquared(ship.Position, Middle) < Radius * Radius;

    private static int At(ReadOnlySpan<int> numbers, int index) => index < numbers.Length ? numbers[index] : 0;
}
