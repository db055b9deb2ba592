using System.Numerics;
using FleetClient;

namespace Orv;

/// <summary>
/// Colliders of a unit: the hull's parts in order, and a shield around them. Move with the unit while it is active.
/// </summary>
public sealed class CollisionComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public List<CollisionShape> CollisionShapes { get; } = [];

    public CollisionShape? SheildCollision { get; set; }

    /// <summary>Results of the last test: first the shield, then the hull.</summary>
    public List<IntersectData> IntersectDatas { get; } = new(2);

    /// <summary>Unit position at the last update of the colliders.</summary>
    internal Vector3 ShapesPosition { get; set; }

    /// <summary>
    /// Maximum distance of the colliders from the unit's position. Infinite until a new collider has been updated.
    /// </summary>
    internal float Reach { get; set; } = float.PositiveInfinity;

    public bool IsEnable { get; set; } = true;

    /// <summary>Radius around the unit outside which it can't be hit.</summary>
    public float CheckRadius { get; set; }
}

public sealed class CollisionComponentAwakeSystem : AwakeSystem<CollisionComponent>
{
    protected override void Awake(CollisionComponent self)
    {
        self.IntersectDatas.Add(MonoPool.Instance.Fetch<IntersectData>());
        self.IntersectDatas.Add(MonoPool.Instance.Fetch<IntersectData>());
        (self.IsEnable, self.CheckRadius) = (true, 0);
        (self.ShapesPosition, self.Reach) = (default, float.PositiveInfinity);
    }
}

public sealed class CollisionComponentFixedUpdateSystem : FixedUpdateSystem<CollisionComponent>
{
    protected override void FixedUpdate(CollisionComponent self)
    {
        if (self.IsEnable && self.GetParent<Unit>() is { IsActive: true })
        {
            self.UpdateShape();
        }
    }
}

public sealed class CollisionComponentDestroySystem : DestroySystem<CollisionComponent>
{
    protected override void Destroy(CollisionComponent self) => self.Clear();
}
