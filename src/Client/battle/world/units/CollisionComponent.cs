using System.Numerics;
using FleetClient;

namespace Orv;

/// <summary>
/// What can be touched of a unit: its parts in their order, and a shield around them. It follows the unit while that one
/// lives.
/// </summary>
public sealed class CollisionComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public List<CollisionShape> CollisionShapes { get; } = [];

    public CollisionShape? SheildCollision { get; set; }

    /// <summary>What the last test has found, for the shield and for the hull.</summary>
    public List<IntersectData> IntersectDatas { get; } = new(2);

    /// <summary>Where the shapes were last brought to.</summary>
    internal Vector3 ShapesPlace { get; set; }

    /// <summary>How far around that any of them can be; anywhere while one of them is new.</summary>
    internal float Reach { get; set; } = float.PositiveInfinity;

    public bool IsEnable { get; set; } = true;

    /// <summary>How far around its place it may be touched at all.</summary>
    public float CheckRadius { get; set; }
}

public sealed class CollisionComponentAwakeSystem : AwakeSystem<CollisionComponent>
{
    protected override void Awake(CollisionComponent self)
    {
        self.IntersectDatas.Add(MonoPool.Instance.Fetch<IntersectData>());
        self.IntersectDatas.Add(MonoPool.Instance.Fetch<IntersectData>());
        (self.IsEnable, self.CheckRadius) = (true, 0);
        (self.ShapesPlace, self.Reach) = (default, float.PositiveInfinity);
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
