using FleetEngine;

namespace FleetClient;

// Selections made by the scripts. A tap on a fleet is delayed in case it becomes a double tap.
public sealed partial class LegionEntranceManager
{
    /// <summary>Fleet of the delayed tap; 0 clears the selection, null means that no tap is pending.</summary>
    private int? tappedFleetId;
    private bool isDoubleClick;
    private double firstClickTime;

    /// <summary>Selects a galaxy; an unknown id clears the selection. The selected area stays.</summary>
    public void SelectGalaxyById(int galaxyId) => MapGalaxyAgent?.SelectGalaxy(galaxyId);

    /// <summary>Handles a tap on a fleet, inside or outside a galaxy. It is evaluated once no second tap can follow.</summary>
    public void SelectDFleet(int fleetId)
    {
        if (m_isInit)
        {
            isDoubleClick = fleetId == tappedFleetId;
            firstClickTime = isDoubleClick ? firstClickTime : Clock.UnscaledNow;
            tappedFleetId = fleetId;
        }
    }

    private void ProcessPendingTap()
    {
        if (tappedFleetId is { } fleetId && Clock.UnscaledNow - firstClickTime >= Fingers.TapSeconds)
        {
            tappedFleetId = null;
            if (isDoubleClick && Model.GetDungeonFleet(fleetId) is { stellarId: > 0 and var galaxyId })
            {
                Camera.SetFocusPos(Model.GetGalaxyLocationData(galaxyId).m_position, isFollowMoveDFleet: false);
                MapEvents.LegionFleetClicked.Raise(galaxyId);
            }

            MapMoveAgent?.SelectFleet(fleetId, isClick: true);
            MapPathAgent?.CheckSelectPath();
        }
    }
}
