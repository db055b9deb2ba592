using FleetEngine;

namespace FleetClient;

/// <summary>Drives forward from the first touch until the ship is told to stop.</summary>
public sealed class MCUpBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : BaseMCBtn(moveCtrlPanel, rootTran)
{
    protected override void RegisterEvent() => BattleEvents.DrivesBack.Listen(Stop);

    protected override void UnregisterEvent() => BattleEvents.DrivesBack.Listen(Stop, isAdd: false);

    protected override void OnPressBtn(bool isPress)
    {
        if (isPress && !IsPress)
        {
            IsPress = true;
            BattleEvents.DrivesForward.Raise();
        }
    }

    private void Stop() => IsPress = false;
}
