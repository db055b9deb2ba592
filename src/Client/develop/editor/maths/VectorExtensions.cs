/*
 * Rounds a vector by passing each component and the same number of decimals to the float
 * extension, then builds a new vector from the results.
 */
using System.Numerics;
using XPlay.Extensions;

namespace XPlay;

public static class VectorExtensions
{
    /// <inheritdoc cref="FloatExtensions.Round"/>
    public static Vector2 Round(this Vector2 vector, int decimals) =>
        new(vector.X.Round(decimals), vector.Y.Round(decimals));

    /// <inheritdoc cref="FloatExtensions.Round"/>
    public static Vector3 Round(this Vector3 vector, int decimals) =>
        new(vector.X.Round(decimals), vector.Y.Round(decimals), vector.Z.Round(decimals));
}
