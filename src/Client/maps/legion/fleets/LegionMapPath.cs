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
        Lay(pathList, from: null);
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
            Vector3 place = default;
            var isFlying = LegionEntranceManager.Instance.MapMoveAgent?.GetMoveTaskFleetPosition(
                task.fleetEntityId, out place) == true;
            Lay(task.pathList, isFlying ? place : null);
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
    private void Lay(IReadOnlyList<int> path, Vector3? from)
    {
        if (line is null)
        {
            return;
        }

        var first = from is { } place ? NextAfter(path, place) : 0;
        var extra = from is null ? 0 : 1;
        line.PointCount = path.Count - first + extra;
        for (var i = first; i < path.Count; i++)
        {
            line.SetPoint(i - first + extra, PlaceOf(path[i]));
        }

        if (from is { } start && line.PointCount > 0)
        {
            line.SetPoint(0, start);
        }
    }

    /// <summary>Index of the next galaxy ahead: the end of the first road whose bounds contain the position.</summary>
    private static int NextAfter(IReadOnlyList<int> path, Vector3 place)
    {
        for (var i = 1; i < path.Count; i++)
        {
            var (a, b) = (PlaceOf(path[i - 1]), PlaceOf(path[i]));
            var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
            if (place.X >= min.X && place.X <= max.X && place.Z >= min.Z && place.Z <= max.Z)
            {
                return i;
            }
        }

        return Math.Max(0, path.Count - 1);
    }

    private static Vector3 PlaceOf(int galaxy) => LegionEntranceDataMgr.Instance.GetGalaxyLocationData(galaxy).m_position;
}
