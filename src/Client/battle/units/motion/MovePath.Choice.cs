using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Selection of the next point.
public sealed partial class MovePath
{
    /// <summary>Angle in degrees from which the ship may skip a point.</summary>
    private const float CurAngleThreshold = 25f;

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
            return CurExePathPoint = pathPoints[^1];
        }

        if (CurExePathPoint is null || Vector3.Distance(curPos, CurExePathPoint.Pos) < curSpeed || CanCut(curPos))
        {
            CurIndex++;
            CurExePathPoint = CurIndex < pathPoints.Count ? pathPoints[CurIndex] : null;
        }

        return CurExePathPoint;
    }

    /// <summary>True if the ship has drifted off its path and can head for the next point instead.</summary>
    private bool CanCut(Vector3 curPos)
    {
        if (CurIndex < 1 || CurIndex + 1 >= pathPoints.Count)
        {
            return false;
        }

        var (previous, current, next) =
            (pathPoints[CurIndex - 1].Pos, pathPoints[CurIndex].Pos, pathPoints[CurIndex + 1].Pos);
        var angle = Maths.Angle(current - curPos, current - previous);
        return angle > CurAngleThreshold && Maths.Angle(next - curPos, next - current) < angle;
    }
}
