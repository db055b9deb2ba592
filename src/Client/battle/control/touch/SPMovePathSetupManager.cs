using System.Numerics;

namespace FleetClient;

/// <summary>
/// Keeps the path that the player draws for a ship, and gives it to the ship when it is complete. Until then the ship
/// follows its old orders.
/// </summary>
public sealed class SPMovePathSetupManager : BaseManager<SPMovePathSetupManager>
{
    /// <summary>How far apart two points are at least, squared.</summary>
    private const float LeastDistance = 10f;

    /// <summary>The first one is where the ship is.</summary>
    private readonly List<PathPoint> m_pathPoints = new(BattleDefine.MaxPathPointCount);

    private Spaceship? m_dargSP;

    public void Init() => m_isInit = true;

    public Spaceship? GetDargSP() => m_dargSP;

    public bool IsDraging() => m_dargSP is not null;

    public bool CanAddPos() => m_pathPoints.Count < BattleDefine.MaxPathPointCount
        && m_dargSP?.IsInState(SpaceshipStateIdEnum.Retreating) == false;

    /// <summary>Begins a path for a ship. With none, the ship that has one takes it.</summary>
    public void SetDargSP(Spaceship? ship)
    {
        if (!m_isInit)
        {
            return;
        }

        if (ship is null)
        {
            HandOver();
        }

        Clear();
        m_dargSP = ship;
        if (ship is not null)
        {
            Add(ship.Position);
        }
    }

    /// <summary>Leads the path to a place, unless that is next to its end or off the field.</summary>
    public void DargSP(Vector3 pos)
    {
        if (CanAddPos() && !BattleRDataManager.Instance.IsOverBFBorder(pos)
            && Vector3.DistanceSquared(m_pathPoints[^1].Pos, pos with { Y = 0 }) > LeastDistance)
        {
            Add(pos);
        }
    }

    /// <summary>Once a frame, also while the battle stands still. A ship that is lost takes its path along.</summary>
    public override void Update()
    {
        if (m_dargSP is not { } ship)
        {
            return;
        }

        if (ship.IsExist())
        {
            m_pathPoints[0].Pos = ship.Position with { Y = 0 };
            ship.UpdateShow(m_pathPoints);
        }
        else
        {
            SetDargSP(null);
        }
    }

    public void Clear()
    {
        m_pathPoints.ForEach(PathPointPool.Instance.Release);
        m_pathPoints.Clear();
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            Clear();
            (m_dargSP, m_isInit) = (null, false);
        }
    }

    private void Add(Vector3 pos) =>
        m_pathPoints.Add(PathPointPool.Instance.Get(PathPointTypeEnum.Normal, pos with { Y = 0 }));

    /// <summary>The ship may have left the selection meanwhile, and then shows nothing any more.</summary>
    private void HandOver()
    {
        if (m_dargSP is not { } ship)
        {
            return;
        }

        ship.ClearPathPoints();
        ship.AddPathPoints(m_pathPoints);
        var isSelected = SPSelectManager.Instance.IsSelected(ship.EntityId);
        ship.SetSPMovePathHintState(
            isSelected ? SPMovePathHintStateEnum.CurSPMovePath : SPMovePathHintStateEnum.None);
        ship.SetSPAuxiliaryHintState(
            isSelected ? SPAuxiliaryHintStateEnum.SelectSelfSP : SPAuxiliaryHintStateEnum.None, -1);
    }
}
