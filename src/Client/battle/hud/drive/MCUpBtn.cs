using FleetEngine;

namespace FleetClient;

/// <summary>Moves the ship forwards from the first press until the player stops it.</summary>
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
