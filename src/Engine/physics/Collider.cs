using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Base class of shapes for ray casts, overlap queries and rigid bodies. Follows its object's transform; changes take
/// effect in the next query. Belongs to the nearest <see cref="RigidBody"/> on its object or its ancestors.
/// </summary>
public abstract class Collider : Component
{
    private readonly Action onWorldChanged;
    private PhysicsWorld? world;
    private RigidBody? body;
    private int bodyVersion = -1;

    protected Collider() => onWorldChanged = MarkChanged;

    /// <summary>
    /// True for a trigger: bodies pass through it and raise <see cref="ITriggerEvents"/>. Rays hit it like any other
    /// collider.
    /// </summary>
    [Authored]
    public bool IsTrigger { get; set; }

    /// <summary>Rigid body that this collider belongs to; null if it has none.</summary>
    public RigidBody? Body
    {
        get
        {
            if (bodyVersion != Transform.TreeVersion)
            {
                bodyVersion = Transform.TreeVersion;
                body = RigidBody.FindInParents(Transform);
            }

            return body;
        }
    }

    /// <summary>Axis-aligned bounds in world space.</summary>
    public Bounds Bounds
    {
        get
        {
            UpdateShape();
            return WorldBounds;
        }
    }

    /// <summary>Index in the physics world's array, and leaf node in its tree. Both are set by the physics world.</summary>
    internal int Index { get; set; }

    internal int Leaf { get; set; } = AabbTree.None;

    /// <summary>Index in the physics world's list of colliders to update; negative if this one is up to date.</summary>
    internal int ChangedIndex { get; set; } = -1;

    internal Bounds WorldBounds { get; private protected set; }

    /// <summary>Point of the collider closest to the given point. A point inside is returned as it is.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        UpdateShape();
        return FindClosest(point);
    }

    /// <summary>Updates the world-space shape from the transform.</summary>
    internal abstract void UpdateWorldShape();

    internal abstract Vector3 FindClosest(Vector3 point);

    /// <param name="surfaceIndex">Part of the surface that was hit, to pass to <see cref="GetNormalAt"/>.</param>
    internal abstract bool Raycast(Vector3 origin, Vector3 direction, float length, out float distance, out int surfaceIndex);

    /// <summary>Surface normal. Points outwards, but may point to either side for an open surface.</summary>
    internal abstract Vector3 GetNormalAt(Vector3 point, int surfaceIndex);

    protected sealed override void OnEnabled()
    {
        world = EngineHost.Current.Physics;
        world.AddCollider(this);
        Transform.WorldChanged += onWorldChanged;
    }

    protected sealed override void OnDisabled()
    {
        Transform.WorldChanged -= onWorldChanged;
        world?.RemoveCollider(this);
        world = null;
    }

    /// <summary>
    /// Marks the collider's shape as changed, so that the next query updates it. Call after every change.
    /// </summary>
    private protected void MarkChanged() => world?.MarkChanged(this);

    private void UpdateShape()
    {
        if (world is null)
        {
            UpdateWorldShape();
        }
        else
        {
            world.UpdateChangedColliders();
        }
    }
}
