using System.Numerics;

namespace FleetEngine;

/// <summary>A ray. The direction is normalised, unless it is zero.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        Origin = origin;
        Direction = Maths.Normalize(direction);
    }

    public Vector3 Origin { get; }

    public Vector3 Direction { get; }

    public Vector3 GetPoint(float distance) => Origin + Direction * distance;

    /// <summary>Intersects the ray with a box. The distance is 0 if the ray starts inside.</summary>
    public bool Intersects(Bounds box, out float distance)
    {
        float near = 0f, far = float.MaxValue;
        distance = 0f;
        for (var axis = 0; axis < 3; axis++)
        {
            float origin = Origin[axis], direction = Direction[axis], min = box.Min[axis], max = box.Max[axis];
            if (MathF.Abs(direction) < 1e-9f)
            {
                if (origin < min || origin > max)
                {
                    return false;
                }

                continue;
            }

            var first = (min - origin) / direction;
            var second = (max - origin) / direction;
            near = MathF.Max(near, MathF.Min(first, second));
            far = MathF.Min(far, MathF.Max(first, second));
            if (near > far)
            {
                return false;
            }
        }

        distance = near;
        return true;
    }
}
