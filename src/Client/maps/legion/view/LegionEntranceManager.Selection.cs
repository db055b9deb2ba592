using FleetEngine;

namespace FleetClient;

// Selections made by the scripts. A tap on a fleet is delayed in case it becomes a double tap.
public sealed partial class LegionEntranceManager
{
    /// <summary>Fleet of the delayed tap; 0 clears the selection, null means that no tap is pending.</summary>
    private int? lastFleetEI;
    private bool isDoubleClick;
    private double firstClickTime;

    /// <summary>Selects a galaxy; an unknown id clears the selection. Always clears the selected area.</summary>
    public void SelectGalaxyById(int galaxyId)
    {
        MapBlockAgent?.SelectBlock(null);
        MapGalaxyAgent?.SelectGalaxy(galaxyId);
    }

    /// <summary>Handles a tap on a fleet, inside or outside a galaxy. It is evaluated once no second tap can follow.</summary>
    public void SelectDFleet(int dFleetEI)
    {
        if (m_isInit)
        {
            isDoubleClick = dFleetEI == lastFleetEI;
            firstClickTime = isDoubleClick ? firstClickTime : Clock.UnscaledNow;
            lastFleetEI = dFleetEI;
        }
    }

    private void ResolveTap()
    {
        if (lastFleetEI is { } fleet && Clock.UnscaledNow - firstClickTime >= Fingers.TapSeconds)
        {
            lastFleetEI = null;
            if (isDoubleClick && Model.GetDungeonFleet(fleet) is { stellarId: > 0 and var galaxy })
            {
                Camera.SetFocusPos(Model.GetGalaxyLocationData(galaxy).m_position, isFollowMoveDFleet: false);
                MapEvents.LegionFleetClicked.Raise(galaxy);
            }

            MapMoveAgent?.SelectFleet(fleet, isClick: true);
            MapPathAgent?.CheckSelectPath();
        }
    }
}
