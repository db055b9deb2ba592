using System.Numerics;

namespace FleetClient;

/// <summary>
/// The path that the player is drawing for a ship. The ship gets the path when the drawing ends, and follows its old orders
/// until then.
/// </summary>
public sealed class SPMovePathSetupManager : BaseManager<SPMovePathSetupManager>
{
    /// <summary>Minimum distance between two points of the path, squared.</summary>
    private const float MinDistanceSquared = 10f;

    /// <summary>Points of the path. The first one is the ship's current position.</summary>
    private readonly List<PathPoint> m_pathPoints = new(BattleDefine.MaxPathPointCount);

    private Spaceship? m_dargSP;

    public void Init() => m_isInit = true;

    public Spaceship? GetDargSP() => m_dargSP;

    public bool IsDraging() => m_dargSP is not null;

    public bool CanAddPos() => m_pathPoints.Count < BattleDefine.MaxPathPointCount
        && m_dargSP?.IsInState(SpaceshipStateIdEnum.Retreating) == false;

    /// <summary>Starts a path for a ship. Null ends the drawing and gives the path to its ship.</summary>
    public void SetDargSP(Spaceship? ship)
    {
        if (!m_isInit)
        {
            return;
        }

        if (ship is null)
        {
            ApplyPath();
        }

        Clear();
        m_dargSP = ship;
        if (ship is not null)
        {
            Add(ship.Position);
        }
    }

    /// <summary>Adds a point to the path, unless it is too close to the last one or outside the battlefield.</summary>
    public void DargSP(Vector3 pos)
    {
        if (CanAddPos() && !BattleRDataManager.Instance.IsOverBFBorder(pos)
            && Vector3.DistanceSquared(m_pathPoints[^1].Pos, pos with { Y = 0 }) > MinDistanceSquared)
        {
            Add(pos);
        }
    }

    /// <summary>
    /// Called every frame, even while the battle is paused. Ends the drawing if the ship was destroyed or has left the
    /// battle.
    /// </summary>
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

    /// <summary>
    /// Gives the path to its ship. Hides the ship's indicators if the ship was deselected in the meantime.
    /// </summary>
    private void ApplyPath()
    {
        if (m_dargSP is not { } ship)
        {
            return;
        }

        m_pathPoints[^1].Pos = BattleRDataManager.Instance.SnapToGoal(m_pathPoints[^1].Pos);
        ship.ClearPathPoints();
        ship.AddPathPoints(m_pathPoints);
        var isSelected = SPSelectManager.Instance.IsSelected(ship.EntityId);
        ship.SetSPMovePathHintState(
            isSelected ? SPMovePathHintStateEnum.CurSPMovePath : SPMovePathHintStateEnum.None);
        ship.SetSPAuxiliaryHintState(
            isSelected ? SPAuxiliaryHintStateEnum.SelectSelfSP : SPAuxiliaryHintStateEnum.None, -1);
    }
}
