using FleetEngine;

namespace FleetClient;

/// <summary>Stops a ship that drives forward, and has one that stands drive back until it is told otherwise.</summary>
public sealed class MCDownBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : BaseMCBtn(moveCtrlPanel, rootTran)
{
    protected override void RegisterEvent() => BattleEvents.DrivesForward.Listen(Stop);

    protected override void UnregisterEvent() => BattleEvents.DrivesForward.Listen(Stop, isAdd: false);

    protected override void OnPressBtn(bool isPress)
    {
        if (!isPress || IsPress)
        {
            return;
        }

        if (m_moveCtrlPanel.IsDrivingForward)
        {
            BattleEvents.DrivesBack.Raise();
        }
        else
        {
            IsPress = true;
        }
    }

    private void Stop() => IsPress = false;
}
