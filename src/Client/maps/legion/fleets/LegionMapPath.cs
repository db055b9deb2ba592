using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Line along a route between galaxies: either a preview, or the rest of a route that a fleet is flying.</summary>
public sealed class LegionMapPath(LineRenderer? line)
{
    private BigMapMoveTask? m_moveaTask;

    /// <summary>Entity id of the fleet; 0 while the line is in the pool.</summary>
    public int m_fleetId { get; private set; }

    public void SetData_Preview(int fleetId, IReadOnlyList<int> pathList)
    {
        (m_fleetId, m_moveaTask) = (fleetId, null);
        SetPoints(pathList, startPosition: null);
        line?.Enabled = true;
    }

    public void SetData_Move(BigMapMoveTask moveTask)
    {
        (m_fleetId, m_moveaTask) = (moveTask.fleetEntityId, moveTask);
        Update();
        line?.Enabled = true;
    }

    /// <summary>Shortens the line to the part that the fleet still has to fly.</summary>
    public void Update()
    {
        if (m_moveaTask is { } task)
        {
            Vector3 position = default;
            var isFlying = LegionEntranceManager.Instance.MapMoveAgent?.GetMoveTaskFleetPosition(
                task.fleetEntityId, out position) == true;
            SetPoints(task.pathList, isFlying ? position : null);
        }
    }

    public void Recycle()
    {
        (m_fleetId, m_moveaTask) = (0, null);
        line?.Enabled = false;
    }

    /// <summary>
    /// Sets the line's points, starting at a position on the route or, if that is null, at the first galaxy.
    /// </summary>
    private void SetPoints(IReadOnlyList<int> path, Vector3? startPosition)
    {
        if (line is null)
        {
            return;
        }

        var firstIndex = startPosition is { } position ? FindNextGalaxyIndex(path, position) : 0;
        var extraPoints = startPosition is null ? 0 : 1;
        line.PointCount = path.Count - firstIndex + extraPoints;
        for (var i = firstIndex; i < path.Count; i++)
        {
            line.SetPoint(i - firstIndex + extraPoints, GetPosition(path[i]));
        }

        if (startPosition is { } start && line.PointCount > 0)
        {
            line.SetPoint(0, start);
        }
    }

    /// <summary>Index of the next galaxy ahead: the end of the first road whose bounds contain the position.</summary>
    private static int FindNextGalaxyIndex(IReadOnlyList<int> path, Vector3 position)
    {
        for (var i = 1; i < path.Count; i++)
        {
            var (a, b) = (GetPosition(path[i - 1]), GetPosition(path[i]));
            var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
            if (position.X >= min.X && position.X <= max.X && position.Z >= min.Z && position.Z <= max.Z)
            {
                return i;
            }
        }

        return Math.Max(0, path.Count - 1);
    }

    private static Vector3 GetPosition(int galaxyId) => LegionEntranceDataMgr.Instance.GetGalaxyLocationData(galaxyId).m_position;
}
