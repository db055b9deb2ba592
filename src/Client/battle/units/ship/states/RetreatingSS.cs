using System.Numerics;
using Orv;

namespace FleetClient;

/// <summary>State in which a ship turns away and leaves the battle through its jump door.</summary>
public sealed class RetreatingSS : JumpState
{
    private const float Delay = 2f;
    private const float MaxJumpSpeed = 1f;
    private const float JumpStartTime = 2f;
    private const float RemovalTime = 3f;
    private const int Sound = 1108;

    private BattleTimerWraper? slowDownTimer;
    private float endTime;
    private bool isStopped;

    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Retreating;

    public override void OnInit() => slowDownTimer = BattleTimerWraperPool.Instance.Get(_ => FlyOut());

    public override void OnDestroy()
    {
        base.OnDestroy();
        BattleTimerWraperPool.Instance.Release(slowDownTimer);
        slowDownTimer = null;
    }

    public override void Enter()
    {
        isStopped = false;
        endTime = BattleTimeManager.Instance.GetFightingCumulativeTime() + FlightTime;
        m_owner.RetreatMS();
        if (m_owner.GetCurSpeed() > MaxJumpSpeed)
        {
            slowDownTimer?.Start(false, nameof(RetreatingSS), Delay);
        }
        else
        {
            FlyOut();
        }

        m_owner.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.None, -1);
        MonoBridge.Instance.ClearAllEmitters(m_owner.EntityId);
        DroneManager.Instance.ExplodeDroneBySPEI(m_owner.EntityId);
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(m_owner.EntityId, false);
    }

    public override void Exit()
    {
        m_owner.ClearInterruptRetreat();
        slowDownTimer?.Stop();
        StopFlight();
        m_owner.ShowOrHideJumpDoor(false);
    }

    /// <summary>
    /// Seconds until the ship has left. A ship that has to slow down first takes a little longer, and the value stays at 0
    /// meanwhile.
    /// </summary>
    public int GetRetreatRemainTimeInt() =>
        Math.Max(0, BattleMathf.CeilToInt(endTime - BattleTimeManager.Instance.GetFightingCumulativeTimeInt()));

    /// <summary>Stops the ship for good when it touches another one. The retreat still ends on time.</summary>
    protected override void Move(Vector3 pos)
    {
        isStopped |= m_owner.IsCollisionSP();
        if (!isStopped)
        {
            m_owner.SetPosOriginal(pos);
        }
    }

    private void FlyOut()
    {
        var ship = m_owner;
        CreateJumpAnimation(0f, 1.5f, BattleDefine.SP_MatDisintegValue_Hide, 0.6f * FlightTime)
            .InsertCallback(JumpStartTime, () => BattleEvents.ShipRetreatStarted.Raise(ship.EntityId))
            .InsertCallback(RemovalTime, () =>
            {
                ship.ShowOrHideJumpDoor(false);
                ship.ShowOrHideEngineAppearance(false);
                ship.ShowOrHideBuffs(false);
            })
            .InsertCallback(FlightTime, () => ship.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true));
        AudioManager.Instance.PlayAudio(Sound, false, ship.RootTran);
    }
}
