using FleetEngine;

namespace FleetClient;

/// <summary>Moves the ship forwards from the first press until the player stops it.</summary>
public sealed class MCUpBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : BaseMCBtn(moveCtrlPanel, rootTran)
{
    protected override void RegisterEvent() => BattleEvents.BackPressed.Listen(Stop);

    protected override void UnregisterEvent() => BattleEvents.BackPressed.Listen(Stop, isAdd: false);

    protected override void OnPressBtn(bool isPress)
    {
        if (isPress && !IsPress)
        {
            IsPress = true;
            BattleEvents.ForwardPressed.Raise();
        }
    }

    private void Stop() => IsPress = false;
}
