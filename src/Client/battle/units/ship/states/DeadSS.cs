using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// State of a destroyed ship after its explosion. Device preview battles keep its unit, because they reset the ship.
/// </summary>
public sealed class DeadSS : LostState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Dead;

    public override void Enter()
    {
        LeaveFight();
        StopActivities();
        m_owner.Show(false);
        m_owner.StartExistTW();
        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            MonoBridge.Instance.DestroyUnit(m_owner.EntityId);
        }
    }
}
