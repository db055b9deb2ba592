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
    public bool MeetsBox(Bounds box, out float distance)
    {
        float near = 0f, far = float.MaxValue;
        distance = 0f;
        for (var axis = 0; axis < 3; axis++)
        {
            float start = Origin[axis], way = Direction[axis], low = box.Min[axis], high = box.Max[axis];
            if (MathF.Abs(way) < 1e-9f)
            {
                if (start < low || start > high)
                {
                    return false;
                }

                continue;
            }

            var first = (low - start) / way;
            var second = (high - start) / way;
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
