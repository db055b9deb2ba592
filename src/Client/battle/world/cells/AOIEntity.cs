using System.Numerics;

namespace Orv;

/// <summary>
/// Tracks which units are near a unit (area of interest), in a grid of cells. A unit comes into sight in one square of cells
/// and leaves it outside a larger one, which avoids flickering at the edge. Each unit also sees itself. Pooled, as every
/// bullet needs one.
/// </summary>
public sealed class AOIEntity : Entity, IAwake<int, Vector3>, IDestroy
{
    public Unit? Unit => GetParent<Unit>();

    /// <summary>
    /// True if the unit can be attacked. Projectiles that can't are visible only to themselves, which saves time, as there are
    /// hundreds in a fight.
    /// </summary>
    public bool IsTarget { get; internal set; }

    /// <summary>Sight range in 1/1000 units.</summary>
    public int ViewDistance { get; set; }

    public Dictionary<long, AOIEntity> SeeUnits { get; } = [];

    /// <summary>Entities in sight, in the order in which they came into sight.</summary>
    public List<AOIEntity> SeeUnitList { get; } = [];

    public Dictionary<long, AOIEntity> BeSeeUnits { get; } = [];

    internal List<AOIEntity> SeeUnitListTemp { get; } = [];

    /// <summary>Cell of the grid that contains the entity.</summary>
    internal CellPosition Place { get; set; }

    /// <summary>Index in <see cref="AOIManagerComponent.Entities"/>; -1 if not added.</summary>
    internal int Index { get; set; } = -1;
}

public sealed class AOIEntityAwakeSystem : AwakeSystem<AOIEntity, int, Vector3>
{
    protected override void Awake(AOIEntity self, int viewDistance, Vector3 pos)
    {
        self.ViewDistance = viewDistance;
        self.IsTarget = self.Unit?.GetComponent<BulletComponent>() is not { BulletData.canBeDestroy: false };
        self.GetManager()?.Add(self, CellPosition.FromPosition(pos));
    }
}

public sealed class AOIEntityDestroySystem : DestroySystem<AOIEntity>
{
    protected override void Destroy(AOIEntity self)
    {
        self.GetManager()?.Remove(self);
        (self.ViewDistance, self.Index) = (0, -1);
        self.SeeUnits.Clear();
        self.SeeUnitList.Clear();
        self.SeeUnitListTemp.Clear();
        self.BeSeeUnits.Clear();
    }
}
