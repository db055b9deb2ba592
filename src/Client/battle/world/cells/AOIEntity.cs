using System.Numerics;

namespace Orv;

/// <summary>
/// Lets a unit see others near it and be seen. It begins to see what comes into one area and stops when that leaves a
/// larger one, so nothing flickers at the edge: both are squares of cells around its own. It sees itself as well. Used
/// again when its unit has ended, as every bullet needs one.
/// </summary>
public sealed class AOIEntity : Entity, IAwake<int, Vector3>, IDestroy
{
    public Unit? Unit => GetParent<Unit>();

    /// <summary>
    /// False for shots that nothing harms. Nobody looks for those, and a fight has hundreds, so only they see themselves.
    /// </summary>
    public bool IsTarget { get; internal set; }

    /// <summary>Thousandths.</summary>
    public int ViewDistance { get; set; }

    public Dictionary<long, AOIEntity> SeeUnits { get; } = [];

    /// <summary>What it sees, in the order that came into sight.</summary>
    public List<AOIEntity> SeeUnitList { get; } = [];

    public Dictionary<long, AOIEntity> BeSeeUnits { get; } = [];

    internal List<AOIEntity> SeeUnitListTemp { get; } = [];

    /// <summary>Where it is.</summary>
    internal CellPlace Place { get; set; }

    /// <summary>Its place among those of its battlefield; -1 while it has none.</summary>
    internal int Index { get; set; } = -1;
}

public sealed class AOIEntityAwakeSystem : AwakeSystem<AOIEntity, int, Vector3>
{
    protected override void Awake(AOIEntity self, int distance, Vector3 pos)
    {
        self.ViewDistance = distance;
        self.IsTarget = self.Unit?.GetComponent<BulletComponent>() is not { BulletData.canBeDestroy: false };
        self.GetManager()?.Add(self, CellPlace.Of(pos));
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
