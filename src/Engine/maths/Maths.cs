using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Vector and rotation maths. The coordinate system is left-handed: x right, y up, z forward. Angles are in degrees;
/// positive pitch looks down, positive yaw turns from +z to +x. No function returns NaN for a zero vector or an all-zero
/// quaternion.
/// </summary>
public static class Maths
{
    public const float DegreesToRadians = MathF.PI / 180f;
    public const float RadiansToDegrees = 180f / MathF.PI;

    /// <summary>Vectors up to this length are normalised to zero.</summary>
    public const float ZeroLength = 1e-5f;

    public static readonly Vector3 Forward = Vector3.UnitZ;
    public static readonly Vector3 Up = Vector3.UnitY;
    public static readonly Vector3 Right = Vector3.UnitX;

    public static Vector3 Normalize(Vector3 value)
    {
        var length = value.Length();
        return length > ZeroLength ? value / length : Vector3.Zero;
    }

    public static Vector2 Normalize(Vector2 value)
    {
        var length = value.Length();
        return length > ZeroLength ? value / length : Vector2.Zero;
    }

    /// <summary>Unsigned angle between two directions; 0 if either is almost zero.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f
            ? 0f
            : PortableMath.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1f, 1f)) * RadiansToDegrees;
    }

    /// <summary>
    /// Angle of the rotation from <paramref name="from"/> to <paramref name="to"/>, with its sign relative to the axis.
    /// </summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis)
    {
        var angle = Angle(from, to);
        return Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -angle : angle;
    }

    /// <summary>Angle between two orientations, 0 to 180.</summary>
    public static float Angle(Quaternion from, Quaternion to)
    {
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(EnsureValid(from), EnsureValid(to))), 1f);
        return dot > 1f - 1e-6f ? 0f : PortableMath.Acos(dot) * 2f * RadiansToDegrees;
    }

    /// <summary>Creates a rotation from Euler angles in degrees, applied in the order z, x, y.</summary>
    public static Quaternion Euler(Vector3 degrees)
    {
        var (sx, cx) = PortableMath.SinCos(degrees.X * DegreesToRadians * 0.5f);
        var (sy, cy) = PortableMath.SinCos(degrees.Y * DegreesToRadians * 0.5f);
        var (sz, cz) = PortableMath.SinCos(degrees.Z * DegreesToRadians * 0.5f);
        return new Quaternion(
            cz * cy * sx + sz * sy * cx,
            cz * sy * cx - sz * cy * sx,
            sz * cy * cx - cz * sy * sx,
            cz * cy * cx + sz * sy * sx);
    }

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>Converts a rotation to Euler angles, each in [0, 360).</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var q = EnsureValid(rotation);
        var sinPitch = Math.Clamp(2f * (q.W * q.X - q.Y * q.Z), -1f, 1f);
        Vector3 radians;
        if (MathF.Abs(sinPitch) > 0.999999f)
        {
            // Gimbal lock (looking straight up or down): yaw and roll turn about the same axis, so everything is returned
            // as yaw.
            radians = new Vector3(
                MathF.CopySign(MathF.PI / 2f, sinPitch),
                PortableMath.Atan2(-2f * (q.X * q.Z - q.W * q.Y), 1f - 2f * (q.Y * q.Y + q.Z * q.Z)),
                0f);
        }
        else
        {
            radians = new Vector3(
                PortableMath.Asin(sinPitch),
                PortableMath.Atan2(2f * (q.W * q.Y + q.X * q.Z), 1f - 2f * (q.X * q.X + q.Y * q.Y)),
                PortableMath.Atan2(2f * (q.W * q.Z + q.X * q.Y), 1f - 2f * (q.X * q.X + q.Z * q.Z)));
        }

        return new Vector3(
            WrapDegrees(radians.X * RadiansToDegrees),
            WrapDegrees(radians.Y * RadiansToDegrees),
            WrapDegrees(radians.Z * RadiansToDegrees));
    }

    /// <summary>Wraps an angle to [0, 360).</summary>
    public static float WrapDegrees(float degrees)
    {
        var wrapped = degrees % 360f;
        if (wrapped < 0)
        {
            wrapped += 360f;
        }

        return wrapped >= 360f ? 0f : wrapped;
    }

    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        var (sin, cos) = PortableMath.SinCos(degrees * DegreesToRadians * 0.5f);
        var unit = Normalize(axis);
        return unit == Vector3.Zero ? Quaternion.Identity : new Quaternion(unit * sin, cos);
    }

    /// <summary>
    /// Rotation that looks along <paramref name="forward"/>; identity if that is zero. If it is parallel to
    /// <paramref name="up"/>, another up axis is used.
    /// </summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Normalize(forward);
        if (z == Vector3.Zero)
        {
            return Quaternion.Identity;
        }

        var x = Normalize(Vector3.Cross(up, z));
        if (x == Vector3.Zero)
        {
            x = Normalize(Vector3.Cross(MathF.Abs(z.Y) < 0.9f ? Up : Forward * -MathF.Sign(z.Y), z));
        }

        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Up);

    /// <summary>Shortest rotation from one direction to another.</summary>
    public static Quaternion FromToRotation(Vector3 from, Vector3 to)
    {
        Vector3 a = Normalize(from), b = Normalize(to);
        if (a == Vector3.Zero || b == Vector3.Zero)
        {
            return Quaternion.Identity;
        }

        var axis = Vector3.Cross(a, b);
        if (axis.Length() > ZeroLength)
        {
            return AngleAxis(Angle(a, b), axis);
        }

        return Vector3.Dot(a, b) > 0
            ? Quaternion.Identity
            : AngleAxis(180f, Vector3.Cross(a, MathF.Abs(a.X) < 0.9f ? Right : Up));
    }

    /// <summary>
    /// Spherical interpolation. The fraction is clamped to 0..1. If <paramref name="from"/> is the all-zero quaternion,
    /// returns the target.
    /// </summary>
    public static Quaternion Slerp(Quaternion from, Quaternion to, float fraction)
    {
        if (IsZero(from))
        {
            return EnsureValid(to);
        }

        (to, fraction) = (EnsureValid(to), Clamp01(fraction));
        var cos = Quaternion.Dot(from, to);
        (to, cos) = cos < 0f ? (-to, -cos) : (to, cos);
        if (cos > 1f - 1e-6f)
        {
            return Quaternion.Normalize(from * (1f - fraction) + to * fraction);
        }

        var angle = PortableMath.Acos(cos);
        var sine = PortableMath.Sin(angle);
        return from * (PortableMath.Sin((1f - fraction) * angle) / sine)
            + to * (PortableMath.Sin(fraction * angle) / sine);
    }

    /// <summary>Normalised linear interpolation, with the same special cases as <see cref="Slerp"/>.</summary>
    public static Quaternion Nlerp(Quaternion from, Quaternion to, float fraction) =>
        IsZero(from) ? EnsureValid(to) : Quaternion.Lerp(from, EnsureValid(to), Clamp01(fraction));

    public static float Lerp(float from, float to, float fraction) => from + (to - from) * Clamp01(fraction);

    public static Vector2 Lerp(Vector2 from, Vector2 to, float fraction) =>
        Vector2.Lerp(from, to, Clamp01(fraction));

    public static Vector3 Lerp(Vector3 from, Vector3 to, float fraction) =>
        Vector3.Lerp(from, to, Clamp01(fraction));

    /// <summary>Position of a value between two others, clamped to 0..1; 0 if they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0f : Clamp01((value - from) / (to - from));

    /// <summary>Moves a value smoothly towards a target, like a critically damped spring. Never overshoots.</summary>
    /// <param name="velocity">Current velocity. Pass the same variable in every call.</param>
    /// <param name="smoothSeconds">Approximate time to reach the target.</param>
    /// <param name="seconds">Time since the last call.</param>
    public static float SmoothDamp(float current, float target, ref float velocity, float smoothSeconds, float seconds)
    {
        if (seconds <= 0f)
        {
            return current;
        }

        var stiffness = 2f / MathF.Max(smoothSeconds, 1e-4f);
        var decay = PortableMath.Exp(-stiffness * seconds);
        var distance = current - target;
        var acceleration = (velocity + stiffness * distance) * seconds;
        velocity = (velocity - stiffness * acceleration) * decay;
        var next = target + (distance + acceleration) * decay;
        if (distance < 0f == next > target)
        {
            velocity = 0f;
            return target;
        }

        return next;
    }

    public static float MoveTowards(float current, float target, float maxStep) =>
        MathF.Abs(target - current) <= maxStep
            ? target
            : current + MathF.Sign(target - current) * maxStep;

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
    {
        var offset = target - current;
        var length = offset.Length();
        return length <= maxStep || length == 0f ? target : current + offset / length * maxStep;
    }

    public static float Clamp01(float value) => value > 0f ? MathF.Min(value, 1f) : 0f;

    /// <summary>
    /// Truncates a float to an int. Returns <see cref="int.MinValue"/> for values out of range, infinity and NaN; callers
    /// use this to detect a division by zero.
    /// </summary>
    public static int ToInt(float value) =>
        value is > -2147483904f and < 2147483648f ? (int)value : int.MinValue;

    /// <summary>Returns the rotation, or identity for the all-zero quaternion.</summary>
    public static Quaternion EnsureValid(Quaternion rotation) => IsZero(rotation) ? Quaternion.Identity : rotation;

    private static bool IsZero(Quaternion q) => q is { X: 0f, Y: 0f, Z: 0f, W: 0f };
}
