using System.Numerics;

namespace Orv;

/// <summary>
/// Lets a unit see others near it and be seen. It begins to see what comes into one area and stops when that leaves a
/// larger one, so nothing flickers at the edge. It sees itself as well. Used again when its unit has ended: every bullet
/// needs one, and its sets have room for all the cells around.
/// </summary>
public sealed class AOIEntity : Entity, IAwake<int, Vector3>, IDestroy
{
    internal HashSet<long> enterHashSet = [];
    internal HashSet<long> leaveHashSet = [];

    public Unit? Unit => GetParent<Unit>();

    /// <summary>
    /// False for shots that nothing harms. Nobody looks for those, and a fight has hundreds, so only they see themselves.
    /// </summary>
    public bool IsTarget { get; internal set; }

    /// <summary>Thousandths.</summary>
    public int ViewDistance { get; set; }

    /// <summary>Where it is now.</summary>
    public Cell? Cell { get; set; }

    public HashSet<long> SubEnterCells { get; internal set; } = [];

    public HashSet<long> SubLeaveCells { get; internal set; } = [];

    public Dictionary<long, AOIEntity> SeeUnits { get; } = [];

    /// <summary>What it sees, in the order that came into sight.</summary>
    public List<AOIEntity> SeeUnitList { get; } = [];

    public Dictionary<long, AOIEntity> BeSeeUnits { get; } = [];

    internal List<AOIEntity> SeeUnitListTemp { get; } = [];
}

public sealed class AOIEntityAwakeSystem : AwakeSystem<AOIEntity, int, Vector3>
{
    protected override void Awake(AOIEntity self, int distance, Vector3 pos)
    {
        self.ViewDistance = distance;
        self.IsTarget = self.Unit?.GetComponent<BulletComponent>() is not { BulletData.canBeDestroy: false };
        self.GetManager()?.Add(self, pos.X, pos.Z);
    }
}

public sealed class AOIEntityDestroySystem : DestroySystem<AOIEntity>
{
    protected override void Destroy(AOIEntity self)
    {
        self.GetManager()?.Remove(self);
        (self.ViewDistance, self.Cell) = (0, null);
        self.SubEnterCells.Clear();
        self.SubLeaveCells.Clear();
        self.SeeUnits.Clear();
        self.SeeUnitList.Clear();
        self.SeeUnitListTemp.Clear();
        self.BeSeeUnits.Clear();
    }
}
