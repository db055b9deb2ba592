using Orv;
using PB;

namespace FleetClient;

/// <summary>It is gone for good. In battles that present a device it comes back.</summary>
public sealed class DeadSS : LostState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Dead;

    public override void Enter()
    {
        LeaveFight();
        EndAllItDoes();
        m_owner.Show(false);
        m_owner.StartExistTW();
        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            MonoBridge.Instance.DestroyUnit(m_owner.EntityId);
        }
    }
}
