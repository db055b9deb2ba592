using FleetEngine;

namespace FleetClient;

// What scripts have chosen. A tap on a fleet waits for a second one, which means more.
public sealed partial class LegionEntranceManager
{
    /// <summary>The fleet whose tap waits; 0 stands for the end of a choice.</summary>
    private int? lastFleetEI;
    private bool isDoubleClick;
    private double firstClickTime;

    /// <summary>An unknown galaxy ends the choice. An area that was chosen by a tap is left in any case.</summary>
    public void SelectGalaxyById(int galaxyId)
    {
        MapBlockAgent?.SelectBlock(null);
        MapGalaxyAgent?.SelectGalaxy(galaxyId);
    }

    /// <summary>A fleet was chosen, wherever it is.</summary>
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
