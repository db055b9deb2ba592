using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A shape that rays, overlap searches and bodies meet. It follows its object; everything about it may change at any
/// time, and every question sees the transforms as they were last written. It belongs to the nearest
/// <see cref="RigidBody"/> on its object or above.
/// </summary>
public abstract class Collider : Component
{
    private readonly Action markStale;
    private PhysicsWorld? world;
    private RigidBody? body;
    private int bodyVersion = -1;

    protected Collider() => markStale = MarkStale;

    /// <summary>A trigger lets bodies through and reports them; rays meet it like any other collider.</summary>
    [Authored]
    public bool IsTrigger { get; set; }

    /// <summary>The body that this collider is a part of, or none.</summary>
    public RigidBody? Body
    {
        get
        {
            if (bodyVersion != Transform.TreeVersion)
            {
                bodyVersion = Transform.TreeVersion;
                body = RigidBody.Above(Transform);
            }

            return body;
        }
    }

    /// <summary>The axis-aligned box around the collider in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Settle();
            return WorldBounds;
        }
    }

    /// <summary>The collider's place in the world's list, and its leaf in the tree; kept by the world.</summary>
    internal int Index { get; set; }

    internal int Leaf { get; set; } = BoxTree.None;

    /// <summary>
    /// Its place among those that are new, moved or changed since the world last looked; less than 0 for none.
    /// </summary>
    internal int StalePlace { get; set; } = -1;

    internal Bounds WorldBounds { get; private protected set; }

    /// <summary>
    /// The collider's point nearest to the given one, which is that point itself when it lies inside.
    /// </summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Settle();
        return FindClosest(point);
    }

    /// <summary>Works out the world shape from the transform.</summary>
    internal abstract void Place();

    internal abstract Vector3 FindClosest(Vector3 point);

    /// <param name="part">Which part of the surface was met; <see cref="NormalAt"/> asks for it.</param>
    internal abstract bool Meets(Vector3 origin, Vector3 direction, float length, out float distance, out int part);

    /// <summary>The direction out of the surface, or into it where the surface is open.</summary>
    internal abstract Vector3 NormalAt(Vector3 point, int part);

    protected sealed override void OnEnabled()
    {
        world = EngineHost.Current.Physics;
        world.Add(this);
        Transform.PlaceChanged += markStale;
    }

    protected sealed override void OnDisabled()
    {
        Transform.PlaceChanged -= markStale;
        world?.Remove(this);
        world = null;
    }

    /// <summary>To be called by every change of the shape.</summary>
    private protected void MarkStale() => world?.MarkStale(this);

    private void Settle()
    {
        if (world is null)
        {
            Place();
        }
        else
        {
            world.Settle();
        }
    }
}
