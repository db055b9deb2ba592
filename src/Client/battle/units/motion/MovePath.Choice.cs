using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Which point to fly to.
public sealed partial class MovePath
{
    /// <summary>The angle from which on a ship may cut a corner.</summary>
    private const float CurAngleThreshold = 25f;

    /// <summary>
    /// The point to fly to now; none without a path or after its end. One counts as reached a second before the ship
    /// gets there.
    /// </summary>
    /// <param name="isPointToTheEnd">Whether only the last one counts.</param>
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

    /// <summary>Whether the ship is off its way to the point, and the next one lies more directly ahead.</summary>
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
