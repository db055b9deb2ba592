/*
 * Turns control points into a curve that can be read by travelled length or time instead of by its
 * uneven spline parameter. The constructor copies the points into arrays, then walks the curve in
 * short straight steps and accumulates their length and travel time in two tables. Position,
 * rotation, speed and direction queries turn a fraction into a length, look up its parameter in
 * the length table and interpolate there. GetFractionAtTime uses the time table instead and
 * returns a fraction for those queries.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Cubic spline through the points of a path. Sampled by length, so that positions are fractions of the path's length.
/// </summary>
internal sealed class PathCurve
{
    private const int SamplesPerSegment = 32;
    /// <summary>
    /// Lower limit for point speeds. It keeps the division by speed finite and the accumulated
    /// times ascending, even for a speed of zero or less.
    /// </summary>
    private const float MinSpeed = 0.01f;

    private readonly Vector4[] positions;
    private readonly Vector4[] rotations;
    private readonly float[] speeds;

    /// <summary>Accumulated length and time at each sample.</summary>
    private readonly float[] lengths;
    private readonly float[] times;

    public PathCurve(IReadOnlyList<CameraPathPoint> points)
    {
        positions = [.. points.Select(static point => new Vector4(point.Position, 0f))];
        speeds = [.. points.Select(static point => MathF.Max(point.Speed, MinSpeed))];
        rotations = [.. points.Select(static point => Maths.Euler(point.Rotation).AsVector4())];
        for (var i = 1; i < rotations.Length; i++)
        {
            // A quaternion and its negative are the same rotation. Choosing the sign closer to the previous one
            // interpolates the short way.
            rotations[i] *= Vector4.Dot(rotations[i - 1], rotations[i]) < 0f ? -1f : 1f;
        }

        var segmentCount = Math.Max(positions.Length - 1, 0);
        // Without a segment, a single zero sample remains, so Length and Duration are 0 for an
        // empty path or a lone point.
        lengths = new float[segmentCount * SamplesPerSegment + 1];
        times = new float[lengths.Length];
        // The interpolation methods read positions and speeds, so both must be filled before this
        // loop.
        for (var i = 1; i < lengths.Length; i++)
        {
            var (previousParameter, parameter) = ((i - 1f) / SamplesPerSegment, (float)i / SamplesPerSegment);
            var step = Vector3.Distance(InterpolatePosition(previousParameter), InterpolatePosition(parameter));
            lengths[i] = lengths[i - 1] + step;
            times[i] = times[i - 1] + step / InterpolateSpeed((previousParameter + parameter) / 2f);
        }
    }

    public float Length => lengths[^1];

    public float Duration => times[^1];

    public Vector3 PositionAt(float fraction) => InterpolatePosition(FindParameter(lengths, fraction * Length));

    public Quaternion RotationAt(float fraction) => InterpolateRotation(FindParameter(lengths, fraction * Length));

    public float SpeedAt(float fraction) => InterpolateSpeed(FindParameter(lengths, fraction * Length));

    public Vector3 DirectionAt(float fraction)
    {
        var parameter = FindParameter(lengths, fraction * Length);
        // Central difference, not normalised. Interpolation clamps at both ends of the path, so
        // the difference is one-sided there.
        return InterpolatePosition(parameter + 0.01f) - InterpolatePosition(parameter - 0.01f);
    }

    /// <summary>Position (0 to 1) reached after some seconds.</summary>
    public float GetFractionAtTime(float seconds)
    {
        if (seconds >= Duration || Length <= 0f)
        {
            return 1f;
        }

        var sample = FindParameter(times, seconds) * SamplesPerSegment;
        // Keeps the index after it in range if rounding yields the last sample.
        var lowerIndex = Math.Min((int)sample, lengths.Length - 2);
        return float.Lerp(lengths[lowerIndex], lengths[lowerIndex + 1], sample - lowerIndex) / Length;
    }

    /// <summary>
    /// Finds a value in ascending samples. Returns a spline parameter, whose integers are the control points.
    /// </summary>
    private static float FindParameter(float[] samples, float value)
    {
        // Also catches NaN. The first sample is 0, so a value above 0 guarantees an upperIndex of
        // at least 1 below.
        if (!(value > 0f))
        {
            return 0f;
        }

        var upperIndex = Array.BinarySearch(samples, value);
        // If there is no exact match, the complement is the index of the first larger sample. For
        // samples 0, 2, 6 and value 3 that is 2, and the result is (1 + 0.25) / 32.
        upperIndex = upperIndex < 0 ? ~upperIndex : upperIndex;
        if (upperIndex >= samples.Length)
        {
            return (samples.Length - 1f) / SamplesPerSegment;
        }

        var (low, high) = (samples[upperIndex - 1], samples[upperIndex]);
        return (upperIndex - 1 + (high > low ? (value - low) / (high - low) : 0f)) / SamplesPerSegment;
    }

    private Vector3 InterpolatePosition(float parameter) =>
        positions.Length == 0 ? Vector3.Zero : Interpolate(positions, parameter).AsVector3();

    /// <summary>
    /// Blending components doesn't preserve unit length, so the result is normalised.
    /// </summary>
    private Quaternion InterpolateRotation(float parameter) =>
        rotations.Length == 0 ? Quaternion.Identity : Quaternion.Normalize(Interpolate(rotations, parameter).AsQuaternion());

    private float InterpolateSpeed(float parameter)
    {
        if (speeds.Length == 0)
        {
            return 0f;
        }

        var lowerIndex = Math.Clamp((int)parameter, 0, speeds.Length - 1);
        return float.Lerp(
            speeds[lowerIndex], speeds[Math.Min(lowerIndex + 1, speeds.Length - 1)], Maths.Clamp01(parameter - lowerIndex));
    }

    /// <summary>Catmull-Rom interpolation between control points. The ends are extrapolated linearly.</summary>
    private static Vector4 Interpolate(Vector4[] points, float parameter)
    {
        var last = points.Length - 1;
        // The last control point belongs to the segment before it: with three points, parameter 2
        // gives segment 1 and t = 1.
        var segment = Math.Clamp((int)parameter, 0, Math.Max(last - 1, 0));
        var t = Maths.Clamp01(parameter - segment);
        Vector4 from = points[segment], to = points[Math.Min(segment + 1, last)];
        // A missing neighbour is mirrored from the segment's own points. For just two points at 0
        // and 10, the neighbours become -10 and 20, the higher powers cancel out and the result is
        // 10 * t.
        var previousPoint = segment > 0 ? points[segment - 1] : 2f * from - to;
        var nextPoint = segment + 2 <= last ? points[segment + 2] : 2f * to - from;
        return 0.5f * (2f * from + (to - previousPoint) * t
            + (2f * previousPoint - 5f * from + 4f * to - nextPoint) * t * t
            + (3f * from - previousPoint - 3f * to + nextPoint) * t * t * t);
    }
}
