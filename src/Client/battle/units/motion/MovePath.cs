using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Path of a ship: its points and their origin. Owns the points and returns them to their pool.</summary>
public sealed class MovePath
{
    /// <summary>Angle in degrees from which the ship may skip a point.</summary>
    private const float SkipPointAngle = 25f;

    private readonly List<PathPoint> pathPoints = [];
    private int curIndex = -1;

    public MovePathTypeEnum MovePathType { get; private set; }

    /// <summary>Index of the current destination: -1 before the start, the number of points after the end.</summary>
    public int CurIndex
    {
        get => curIndex;
        private set => curIndex = Math.Min(value, pathPoints.Count);
    }

    /// <summary>Point to which the ship is flying. Null before the start and after the end of the path.</summary>
    public PathPoint? CurrentPathPoint { get; private set; }

    /// <summary>True if the ship has flown to the end of a path that the player has chosen.</summary>
    public bool HasArrived => MovePathType is MovePathTypeEnum.MoveToSpecifiedPos or MovePathTypeEnum.FollowPath
        && pathPoints.Count > 0 && CurIndex == pathPoints.Count;

    /// <summary>True while the ship waits where the player has sent it. Any change of the path ends the wait.</summary>
    public bool IsWaiting { get; set; }

    private int Room => BattleDefine.MaxPathPointCount - pathPoints.Count;

    public void ClearPathPoints()
    {
        foreach (var point in pathPoints)
        {
            PathPointPool.Instance.Release(point);
        }

        pathPoints.Clear();
        (CurIndex, CurrentPathPoint, IsWaiting) = (-1, null, false);
    }

    /// <summary>Adds a point at the height of the battlefield. Ignored if the path is full.</summary>
    public void AddPathPoint(PathPointTypeEnum pathPointType, Vector3 pos, MovePathTypeEnum movePathType)
    {
        if (Room > 0 && float.IsFinite(pos.X + pos.Z))
        {
            pathPoints.Add(PathPointPool.Instance.Get(pathPointType, pos with { Y = BattleDefine.BattlefieldHeight }));
            MovePathType = movePathType;
        }
    }

    /// <summary>Copies the points of a drawn path, as many as fit.</summary>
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
    /// Remaining points, or the whole path during preparation. Return the list with
    /// <see cref="ObjectPoolManager.ReleasePathPointList"/>.
    /// </summary>
    public List<PathPoint> GetRemainPathPoints()
    {
        var isWholePath = CurIndex < 0 || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);
        var remaining = ObjectPoolManager.Instance.GetPathPointList(pathPoints.Count);
        for (var i = isWholePath ? 0 : CurIndex; i < pathPoints.Count; i++)
        {
            remaining.Add(pathPoints[i]);
        }

        return remaining;
    }

    /// <summary>Returns to the point that was being flown to, after the ship has aimed at the end of the path.</summary>
    public void Resume() => CurrentPathPoint = pathPoints.ElementAtOrDefault(CurIndex);

    /// <summary>Returns control to the movement state after a given path has ended. True if that has happened now.</summary>
    public bool ReturnControl()
    {
        if (MovePathType == MovePathTypeEnum.SetByMotionSM || CurrentPathPoint is not null)
        {
            return false;
        }

        MovePathType = MovePathTypeEnum.SetByMotionSM;
        return true;
    }

    /// <summary>
    /// Current destination. Null without a path or after its end. A point counts as reached one second before the ship
    /// arrives.
    /// </summary>
    /// <param name="isPointToTheEnd">True to use only the last point.</param>
    public PathPoint? GetPathPoint(bool isPointToTheEnd, float curSpeed, Vector3 curPos)
    {
        if (pathPoints.Count == 0)
        {
            return null;
        }

        if (isPointToTheEnd)
        {
            CurIndex = Math.Max(CurIndex, 0);
            return CurrentPathPoint = pathPoints[^1];
        }

        if (CurrentPathPoint is null || Vector3.Distance(curPos, CurrentPathPoint.Pos) < curSpeed || CanSkipPoint(curPos))
        {
            CurIndex++;
            CurrentPathPoint = CurIndex < pathPoints.Count ? pathPoints[CurIndex] : null;
        }

        return CurrentPathPoint;
    }

    /// <summary>True if the ship has drifted off its path and can head for the next point instead.</summary>
    private bool CanSkipPoint(Vector3 curPos)
    {
        if (CurIndex < 1 || CurIndex + 1 >= pathPoints.Count)
        {
            return false;
        }

        var (previous, current, next) =
            (pathPoints[CurIndex - 1].Pos, pathPoints[CurIndex].Pos, pathPoints[CurIndex + 1].Pos);
        var angle = Maths.Angle(current - curPos, current - previous);
        return angle > SkipPointAngle && Maths.Angle(next - curPos, next - current) < angle;
    }
}
