using PB;

namespace FleetClient;

// Flights between galaxies. A flight ends when the server says so or when its time has passed.
public sealed partial class LegionEntranceDataMgr
{
    private readonly Dictionary<int, BigMapMoveTask> m_moveTaskDict = [];
    private readonly List<int> endedFleetIds = [];

    /// <summary>Current flight of a fleet. Null while the fleet is inside a galaxy.</summary>
    public BigMapMoveTask? GetMoveTaskData(int fleetEntityId) => m_moveTaskDict.GetValueOrDefault(fleetEntityId);

    /// <summary>Replaces the list's content by all flights.</summary>
    /// <returns>Number of flights.</returns>
    public int GetAllMoveTaskData(List<BigMapMoveTask> outList)
    {
        outList.Clear();
        outList.AddRange(m_moveTaskDict.Values);
        return outList.Count;
    }

    private void AddMoveTask(BigMapMoveTask? task)
    {
        if (task is not null)
        {
            m_moveTaskDict[task.fleetEntityId] = task;
            MapEvents.LegionMoveTaskAdded.Raise(task.fleetEntityId);
        }
    }

    private void RemoveMoveTask(int fleetEntityId)
    {
        if (m_moveTaskDict.Remove(fleetEntityId))
        {
            MapEvents.LegionMoveTaskRemoved.Raise(fleetEntityId);
        }
    }

    private void RemoveEndedMoveTasks()
    {
        var now = HeartBeatManager.Instance.ServerTpSec;
        foreach (var (fleetId, task) in m_moveTaskDict)
        {
            if (task.endTime < now)
            {
                endedFleetIds.Add(fleetId);
            }
        }

        foreach (var fleetId in endedFleetIds)
        {
            RemoveMoveTask(fleetId);
        }

        endedFleetIds.Clear();
    }
}
