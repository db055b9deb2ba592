using System.Numerics;

namespace FleetClient;

/// <summary>
/// The points that a ship flies to one after another, and who has laid them. It owns the points and gives them back to
/// their pool.
/// </summary>
public sealed partial class MovePath
{
    private readonly List<PathPoint> pathPoints = [];
    private int curIndex = -1;

    public MovePathTypeEnum MovePathType { get; private set; }

    /// <summary>Which point it flies to: -1 before the first, their number after the last.</summary>
    public int CurIndex
    {
        get => curIndex;
        private set => curIndex = Math.Min(value, pathPoints.Count);
    }

    /// <summary>None before the path begins and after it has ended.</summary>
    public PathPoint? CurExePathPoint { get; private set; }

    private int Room => BattleDefine.MaxPathPointCount - pathPoints.Count;

    public void ClearPathPoints()
    {
        foreach (var point in pathPoints)
        {
            PathPointPool.Instance.Release(point);
        }

        pathPoints.Clear();
        Reset(isResetIndex: true);
    }

    /// <summary>A full path ignores it. Its height is the field's.</summary>
    public void AddPathPoint(PathPointTypeEnum pathPointType, Vector3 pos, MovePathTypeEnum movePathType)
    {
        if (Room > 0 && float.IsFinite(pos.X + pos.Z))
        {
            pathPoints.Add(PathPointPool.Instance.Get(pathPointType, pos with { Y = BattleDefine.BattlefieldHeight }));
            MovePathType = movePathType;
        }
    }

    /// <summary>Copies as many points of a drawn path as there is room for.</summary>
    public void AddPathPoints(List<PathPoint> points)
    {
        var count = Math.Min(points.Count, Room);
        for (var i = 0; i < count; i++)
        {
            pathPoints.Add(PathPointPool.Instance.Get(points[i].PathPointType, points[i].Pos));
            MovePathType = MovePathTypeEnum.FollowPath;
        }
    }

    public List<PathPoint> GetPathPoints() => pathPoints;

    /// <summary>
    /// What it still has to fly; all of it while the battle is prepared. To be given back with
    /// <see cref="ObjectPoolManager.ReleasePathPointList"/>.
    /// </summary>
    public List<PathPoint> GetRemainPathPoints()
    {
        var isWhole = CurIndex < 0 || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);
        var remaining = ObjectPoolManager.Instance.GetPathPointList(pathPoints.Count);
        for (var i = isWhole ? 0 : CurIndex; i < pathPoints.Count; i++)
        {
            remaining.Add(pathPoints[i]);
        }

        return remaining;
    }

    public void Reset(bool isResetIndex)
    {
        CurExePathPoint = null;
        if (isResetIndex)
        {
            CurIndex = -1;
        }
    }

    /// <summary>Leaves the way to the ship's own mind once a path that it was given has ended.</summary>
    public bool HandBack()
    {
        if (MovePathType == MovePathTypeEnum.SetByMotionSM || CurExePathPoint is not null)
        {
            return false;
        }

        MovePathType = MovePathTypeEnum.SetByMotionSM;
        return true;
    }
}
