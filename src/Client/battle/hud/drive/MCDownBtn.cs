using FleetEngine;

namespace FleetClient;

/// <summary>
/// Stops a ship that moves forwards. A ship that stands still moves backwards until the player steers forwards.
/// </summary>
public sealed class MCDownBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : BaseMCBtn(moveCtrlPanel, rootTran)
{
    protected override void RegisterEvent() => BattleEvents.ForwardPressed.Listen(Stop);

    protected override void UnregisterEvent() => BattleEvents.ForwardPressed.Listen(Stop, isAdd: false);

    protected override void OnPressBtn(bool isPress)
    {
        if (!isPress || IsPress)
        {
            return;
        }

        if (m_moveCtrlPanel.IsDrivingForward)
        {
            BattleEvents.BackPressed.Raise();
        }
        else
        {
            IsPress = true;
        }
    }

    private void Stop() => IsPress = false;
}
