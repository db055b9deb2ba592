/*
 * Puts a ship into regular combat: entering enables its part colliders, decides whether its AI
 * runs, picks one way of moving and starts its fight time.
 */
using PB;

namespace FleetClient;

public sealed class FightNormalSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.FightNormal;

    public override void Enter()
    {
        var battleData = BattleRDataManager.Instance;
        var isTestTarget = battleData.GetFightType() == FightType.Test && m_owner.m_campId == battleData.m_enemyCampId;
        m_owner.EnableSPPartCollider(true);
        m_owner.SetAIEnable(!battleData.IsLOGMode && !isTestTarget);
        StartMotion(battleData.IsLOGMode);
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(m_owner.EntityId, true);
    }

    /// <summary>
    /// Replay comes first, then ships for which IsTrustLocal is false. A ship coming from
    /// FightMainArtillery skips the launch, because that state's Exit rolls back the aiming motion
    /// or keeps a newer order.
    /// </summary>
    private void StartMotion(bool isReplay)
    {
        if (isReplay)
        {
            m_owner.LOGOnlyMS();
        }
        else if (!BattlePlayerManager.Instance.IsTrustLocal(m_owner.m_roleId, true))
        {
            m_owner.SyncMS();
        }
        else if (!m_owner.LastStateIs(SpaceshipStateIdEnum.FightMainArtillery) && !m_owner.IsLaunchEngine()
            && m_owner.GetEngineControlState() != EngineControlStateEnum.ShutDownEngine)
        {
            m_owner.LaunchEngine();
        }
    }
}
