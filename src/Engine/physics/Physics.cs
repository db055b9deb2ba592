using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Ray casts and overlap queries against all active colliders including triggers, and collision settings. Uses the current
/// transforms. Doesn't allocate. Main thread only.
/// </summary>
public static class Physics
{
    /// <summary>Default layer mask of queries: all layers except <see cref="Layers.IgnoreRays"/>.</summary>
    public const int DefaultMask = ~(1 << Layers.IgnoreRays);

    /// <summary>Acceleration of bodies and particles that have gravity enabled.</summary>
    public static Vector3 Gravity
    {
        get => World.Gravity;
        set => World.Gravity = value;
    }

    private static PhysicsWorld World => EngineHost.Current.Physics;

    /// <summary>Finds the nearest collider hit by a ray. Colliders that contain the ray's origin are ignored.</summary>
    public static bool Raycast(Ray ray, out RayHit hit, float length = float.MaxValue, int mask = DefaultMask) =>
        World.TryRaycast(ray, length, new ColliderFilter(mask), out hit);

    /// <summary>
    /// Fills the buffer with the colliders hit by a ray, nearest first, and returns their number. If the buffer is too
    /// small, it gets the nearest ones.
    /// </summary>
    public static int Raycast(Ray ray, Span<RayHit> hits, float length = float.MaxValue, int mask = DefaultMask) =>
        World.Raycast(ray, hits, length, new ColliderFilter(mask));

    /// <summary>Fills the buffer with colliders that overlap a sphere, unsorted, and returns their number.</summary>
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> results, int mask = DefaultMask) =>
        World.OverlapSphere(center, radius, results, new ColliderFilter(mask));

    /// <summary>
    /// Makes a layer collide only with the layers in the mask. By default all layers collide. Doesn't affect queries.
    /// </summary>
    public static void SetCollisionMask(int layer, int mask) => World.Layers.SetCollisionMask(layer, mask);
}
