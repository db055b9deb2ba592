using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Questions to all active colliders, triggers included, and the rules by which they meet. Answers follow every
/// transform as it was last written. Nothing here allocates; main thread only.
/// </summary>
public static class Physics
{
    /// <summary>
    /// What rays and overlaps look at unless told otherwise: all layers but the one that ignores rays.
    /// </summary>
    public const int DefaultMask = ~(1 << Layers.IgnoreRays);

    /// <summary>Acts on the bodies and particles that ask for it.</summary>
    public static Vector3 Gravity
    {
        get => World.Gravity;
        set => World.Gravity = value;
    }

    private static PhysicsWorld World => EngineHost.Current.Physics;

    /// <summary>
    /// The nearest collider along a ray. A collider that holds the ray's start is not met.
    /// </summary>
    public static bool Cast(Ray ray, out RayHit hit, float length = float.MaxValue, int mask = DefaultMask) =>
        World.TryCast(ray, length, new ColliderFilter(mask), out hit);

    /// <summary>
    /// Fills a buffer with the colliders along a ray, nearest first, and answers how many there are. When they don't
    /// fit, the nearest are kept.
    /// </summary>
    public static int Cast(Ray ray, Span<RayHit> hits, float length = float.MaxValue, int mask = DefaultMask) =>
        World.Cast(ray, hits, length, new ColliderFilter(mask));

    /// <summary>
    /// Fills a buffer with colliders that touch a ball, in no particular order, and answers how many it holds.
    /// </summary>
    public static int Overlap(Vector3 center, float radius, Span<Collider> found, int mask = DefaultMask) =>
        World.Overlap(center, radius, found, new ColliderFilter(mask));

    /// <summary>Says whether bodies on two layers touch. At first all do. Rays don't ask.</summary>
    public static void SetLayersMeet(int layer, int other, bool meet) => World.Layers.Set(layer, other, meet);

    /// <summary>Has bodies on a layer touch those on the layers of a mask and no others.</summary>
    public static void SetTouchMask(int layer, int mask) => World.Layers.Set(layer, mask);
}
