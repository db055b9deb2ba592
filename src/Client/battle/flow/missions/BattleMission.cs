using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// A mission as displayed to the player. The judge calculates its progress. The first parameter is its type, which
/// determines the meaning of the others.
/// </summary>
public sealed class BattleMission
{
    public BattleMission(Mission mission, string description, int[] parameters)
    {
        (m_index, m_bmType, m_missionDescription) = (mission.index, (BMTypeEnum)mission.type, description);
        Refresh(mission);
        Read(parameters);
    }

    /// <summary>Creates a mission whose progress the judge doesn't track.</summary>
    public BattleMission(string description, int[] parameters)
    {
        (m_bmType, m_missionDescription) = ((BMTypeEnum)parameters[0], description);
        Read(parameters);
    }

    public int m_index { get; private set; } = -1;

    public BMTypeEnum m_bmType { get; private set; }

    public int m_missionSchedule { get; private set; }

    public MissionState m_missionState { get; private set; } = MissionState.MS_Undone;

    public string m_missionDescription { get; private set; }

    /// <summary>Class ids of the ships to destroy, to protect or to bring to an area, depending on the mission's type.</summary>
    public List<int> m_targetSPIds { get; private set; } = [];

    public Vector3 m_targetPos { get; private set; }

    public float m_targetRadius { get; private set; }

    public bool IsOpen => m_missionState == MissionState.MS_Undone;

    public bool HasArea => m_bmType is BMTypeEnum.SPArriveArea or BMTypeEnum.PlayerSPArriveArea
        or BMTypeEnum.KillSpecificSPBeforeArriveArea;

    public void Refresh(Mission mission) =>
        (m_missionSchedule, m_missionState) = (mission.schedule, mission.state);

    private void Read(int[] parameters)
    {
        var remaining = parameters.AsSpan(Math.Min(1, parameters.Length));
        if (m_bmType is BMTypeEnum.KillSpecificSP or BMTypeEnum.SaveSpecificSP or BMTypeEnum.SPArriveArea
                or BMTypeEnum.KillSpecificSPAndTimeEnd or BMTypeEnum.KillSpecificSPAll
                or BMTypeEnum.KillSpecificSPBeforeArriveArea
            && remaining.Length > 0)
        {
            m_targetSPIds.Add(remaining[0]);
            remaining = remaining[1..];
        }

        if (HasArea && remaining.Length >= 4)
        {
            (m_targetPos, m_targetRadius) = (new Vector3(remaining[0], remaining[1], remaining[2]), remaining[3]);
        }
    }
}
