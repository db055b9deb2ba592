using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Cubic spline through the points of a path. Sampled by length, so that positions are fractions of the path's length.
/// </summary>
internal sealed class PathCurve
{
    private const int SamplesPerPart = 32;
    private const float SlowestSpeed = 0.01f;

    private readonly Vector4[] positions;
    private readonly Vector4[] rotations;
    private readonly float[] speeds;

    /// <summary>Accumulated length and time at each sample.</summary>
    private readonly float[] lengths;
    private readonly float[] times;

    public PathCurve(IReadOnlyList<CameraPathPoint> points)
    {
        positions = [.. points.Select(static point => new Vector4(point.Position, 0f))];
        speeds = [.. points.Select(static point => MathF.Max(point.Speed, SlowestSpeed))];
        rotations = [.. points.Select(static point => Maths.Euler(point.Rotation).AsVector4())];
        for (var i = 1; i < rotations.Length; i++)
        {
            // A quaternion and its negative are the same rotation. Choosing the sign closer to the previous one
            // interpolates the short way.
            rotations[i] *= Vector4.Dot(rotations[i - 1], rotations[i]) < 0f ? -1f : 1f;
        }

        var parts = Math.Max(positions.Length - 1, 0);
        lengths = new float[parts * SamplesPerPart + 1];
        times = new float[lengths.Length];
        for (var i = 1; i < lengths.Length; i++)
        {
            var (before, now) = ((i - 1f) / SamplesPerPart, (float)i / SamplesPerPart);
            var step = Vector3.Distance(Position(before), Position(now));
            lengths[i] = lengths[i - 1] + step;
            times[i] = times[i - 1] + step / Speed((before + now) / 2f);
        }
    }

    public float Length => lengths[^1];

    public float Duration => times[^1];

    public Vector3 PositionAt(float place) => Position(Find(lengths, place * Length));

    public Quaternion RotationAt(float place) => Rotation(Find(lengths, place * Length));

    public float SpeedAt(float place) => Speed(Find(lengths, place * Length));

    public Vector3 DirectionAt(float place)
    {
        var at = Find(lengths, place * Length);
        return Position(at + 0.01f) - Position(at - 0.01f);
    }

    /// <summary>Position (0 to 1) reached after some seconds.</summary>
    public float PlaceAfter(float seconds)
    {
        if (seconds >= Duration || Length <= 0f)
        {
            return 1f;
        }

        var sample = Find(times, seconds) * SamplesPerPart;
        var before = Math.Min((int)sample, lengths.Length - 2);
        return float.Lerp(lengths[before], lengths[before + 1], sample - before) / Length;
    }

    /// <summary>
    /// Finds a value in ascending samples. Returns a spline parameter, whose integers are the control points.
    /// </summary>
    private static float Find(float[] samples, float value)
    {
        if (!(value > 0f))
        {
            return 0f;
        }

        var after = Array.BinarySearch(samples, value);
        after = after < 0 ? ~after : after;
        if (after >= samples.Length)
        {
            return (samples.Length - 1f) / SamplesPerPart;
        }

        var (low, high) = (samples[after - 1], samples[after]);
        return (after - 1 + (high > low ? (value - low) / (high - low) : 0f)) / SamplesPerPart;
    }

    private Vector3 Position(float at) =>
        positions.Length == 0 ? Vector3.Zero : Blend(positions, at).AsVector3();

    private Quaternion Rotation(float at) =>
        rotations.Length == 0 ? Quaternion.Identity : Quaternion.Normalize(Blend(rotations, at).AsQuaternion());

    private float Speed(float at)
    {
        if (speeds.Length == 0)
        {
            return 0f;
        }

        var before = Math.Clamp((int)at, 0, speeds.Length - 1);
        return float.Lerp(speeds[before], speeds[Math.Min(before + 1, speeds.Length - 1)], Maths.Clamp01(at - before));
    }

    /// <summary>Catmull-Rom interpolation between control points. The ends are extrapolated linearly.</summary>
    private static Vector4 Blend(Vector4[] points, float at)
    {
        var last = points.Length - 1;
        var part = Math.Clamp((int)at, 0, Math.Max(last - 1, 0));
        var t = Maths.Clamp01(at - part);
        Vector4 from = points[part], to = points[Math.Min(part + 1, last)];
        var before = part > 0 ? points[part - 1] : 2f * from - to;
        var after = part + 2 <= last ? points[part + 2] : 2f * to - from;
        return 0.5f * (2f * from + (to - before) * t
            + (2f * before - 5f * from + 4f * to - after) * t * t
            + (3f * from - before - 3f * to + after) * t * t * t);
    }
}
